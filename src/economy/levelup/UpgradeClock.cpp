/*
 * Copies the queue's remaining time into a bar and a text, and reports whether the time has
 * changed.
 */
#include "economy/levelup/UpgradeClock.h"

#include "core/time/LocalTime.h"
#include "economy/levelup/TFUpgradeQueueManager.h"

namespace varno {

bool UpgradeClock::Show() {
    const TFUpgradeQueueManager& queue = TFUpgradeQueueManager::instance();
    // At a progress of 0.25 the bar stands at 0.75; with no time left it is set to 1.
    bar->SetValue(queue.GetRemainTime() > 0 ? 1 - queue.GetProgress() : 1);
    // Stores the new time and compares the old one in a single step.
    if (std::exchange(shownSeconds, queue.GetRemainTime()) == queue.GetRemainTime()) return false;
    time->SetString(JovUtility::TimeFormat(shownSeconds));
    return true;
}

} // namespace varno
