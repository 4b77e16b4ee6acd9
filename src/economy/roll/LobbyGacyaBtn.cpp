/*
 * Shows the lobby's button when an activity is running and opens that activity on a click. The
 * activity found is kept in info, so the click does not search again.
 */
#include "economy/roll/LobbyGacyaBtn.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/roll/GacyaPanel.h"
#include "engine/time/Time.h"

#include "economy_generated.h"

#include <fmt/chrono.h>

namespace varno {

DESCRIBE(LobbyGacyaBtn, UIComponent) {}

bool LobbyGacyaBtn::Init() {
    OnClick(Object(), &LobbyGacyaBtn::OnClicked);
    SetActive(false);
    return true;
}

void LobbyGacyaBtn::ShowRunningActivity() {
    // Written as in the rows, times are in the order of their letters.
    const std::string now = fmt::format("{:%F %T}", fmt::gmtime(std::time_t(Time::UtcTicks() / Time::TicksPerSecond)));
    for (const auto& [rid, row] : StaticDataManager::instance().activityInfoMap) {
        // The opening second counts as open, the closing one does not. The texts are compared with
        // UTC.
        if (now < TextOf(row->OpenTime()) || now >= TextOf(row->CloseTime())) continue;
        info = row;
        return SetActive(true);
    }
}

void LobbyGacyaBtn::OnClicked() {
    if (!info) return;
    GacyaPanel::OpenPanel();
    // The panel comes first, so that its list is there to hear which activity to show.
    EventManager::instance().BroadCast(EventID::GacyaPanel_ShowEvent, info->Rid());
}

} // namespace varno
