/*
 * Sends game events to the attribution service under plain names, with an optional value. Numbered
 * battles get their number from PlayerHistory, which also decides about the second day.
 */
#include "services/AppflyerCtrl.h"

#include "core/system/Deployment.h"
#include "services/PlayerHistory.h"
#include "services/outside/NameAttributionService.h"

namespace varno {

DESCRIBE(AppflyerCtrl, Component) {}

void AppflyerCtrl::Init() {
    NameAttributionService::Get().Start(Deployment::Get("attributionDeveloperKey"), Deployment::Get("applicationId"));
}

void AppflyerCtrl::TrackEvent(const std::string& name) { NameAttributionService::Get().Track(name, {}); }

void AppflyerCtrl::TrackEvent(const std::string& name, const std::string& value) {
    // The value travels as a single parameter that bears the name of the event itself.
    NameAttributionService::Get().Track(name, {{name, value}});
}

void AppflyerCtrl::TrackBattle(const std::string& name) {
    // With two battles finished, BATTLE_START becomes BATTLE_START3. Without a number nothing is
    // sent.
    if (const auto battle = PlayerHistory::ReportedBattleNumber()) TrackEvent(name + std::to_string(*battle));
}

void AppflyerCtrl::SecondDayLogin() {
    if (PlayerHistory::IsPastFirstDay()) TrackEvent(EVENT_SECONDDAY);
}

} // namespace varno
