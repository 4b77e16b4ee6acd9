/*
 * Set and Advance both go through Show, which touches the texts only when the whole second has
 * changed.
 */
#include "lobby/quests/HourCountdown.h"

#include "core/text/NumericStringManager.h"
#include "engine/base/Numbers.h"

#include <algorithm>
#include <cmath>
#include <utility>

namespace varno {

// Must come before the first Set, which writes to both texts.
void HourCountdown::Bind(const Ref<Text>& hours, const Ref<Text>& rest) {
    hourText = hours;
    timeText = rest;
}

void HourCountdown::Set(double seconds) {
    leftSeconds = seconds;
    Show();
}

bool HourCountdown::Advance(float deltaTime) {
    if (!Runs()) return false;
    Set(leftSeconds - deltaTime);
    return !Runs();
}

void HourCountdown::Show() {
    // Rounded up, so zero shows only when the time is out: 3725.2 becomes 3726, 1 hour and 02:06.
    const int32_t seconds = std::max(0, engine::ToInteger(std::ceil(leftSeconds)));
    if (std::exchange(lastSeconds, seconds) == seconds) return;
    hourText->SetString(NumericStringManager::GetNumber(seconds / 3600));
    timeText->SetString(NumericStringManager::GetTime(seconds % 3600));
}

} // namespace varno
