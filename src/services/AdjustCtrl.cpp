/*
 * Sends game events to the attribution service under tokens looked up in Deployment at the moment
 * of the call, so the code holds only the names of settings. Single events go through TrackEvent,
 * numbered battles through TrackBattle, which picks from a list by the number that PlayerHistory
 * gives. What the service reports back comes to LogReport, registered in Init, and ends in the
 * log.
 */
#include "services/AdjustCtrl.h"

#include "core/system/Deployment.h"
#include "core/text/TextParts.h"
#include "engine/base/Log.h"
#include "services/PlayerHistory.h"

namespace varno {

DESCRIBE(AdjustCtrl, Component) {}

void AdjustCtrl::Init() {
    TokenAttributionService::Get().Start(
        {.appToken = Deployment::Get("attributionAppToken"), .onReport = {this, &AdjustCtrl::LogReport}});
}

void AdjustCtrl::TrackEvent(Token token) { TokenAttributionService::Get().Track(Deployment::Get(token.setting)); }

void AdjustCtrl::EventBattleStartCount() { TrackBattle("tokensOfBattleStarts"); }
void AdjustCtrl::EventBattleEndCount() { TrackBattle("tokensOfBattleEnds"); }

void AdjustCtrl::TrackBattle(std::string_view listSetting) {
    const std::optional<int32_t> battle = PlayerHistory::ReportedBattleNumber();
    const std::vector<std::string_view> tokens = SplitText(Deployment::Get(listSetting), " ");
    // The number starts at 1, so battle 3 takes tokens[2]. Without a number, or with a list that
    // is too short, nothing is sent.
    if (battle && *battle <= std::ssize(tokens)) TokenAttributionService::Get().Track(std::string(tokens[*battle - 1]));
}

void AdjustCtrl::SecondDayLogin() {
    if (PlayerHistory::IsPastFirstDay()) TrackEvent(EVENT_SECONDDAY);
}

void AdjustCtrl::EnableTrack(bool on) { TokenAttributionService::Get().SetEnabled(on); }
std::string AdjustCtrl::GetAdid() const { return TokenAttributionService::Get().DeviceId(); }

std::string AdjustCtrl::GetDeviceIdentifier() {
    // An answer that comes after the return is kept for the next call; until the first answer the
    // result is empty.
    TokenAttributionService::Get().AskAdvertisingId({this, [this](const std::string& id) { deviceIdentifier = id; }});
    return deviceIdentifier;
}

void AdjustCtrl::LogReport(const TokenAttributionService::Report& report) {
    // By the kind of the report.
    static constexpr std::array headlines{"Event tracked successfully!",   "Event tracking failed!",
                                          "Session tracked successfully!", "Session tracking failed!",
                                          "Deferred deeplink reported!",   "Attribution changed!"};
    // The headlines must stand in the order of Kind; at() throws for a kind beyond them.
    Log::Info("{}", headlines.at(static_cast<size_t>(report.kind)));
    if (report.kind == TokenAttributionService::Report::Kind::DeferredDeeplink && report.fields.empty()) {
        Log::Info("Deeplink URL is null!");
    }
    for (const auto& [name, value] : report.fields) {
        // Of these fields the log shows the name only.
        const bool namesTheDevice = name == "Adid" || name == "ADID" || name == "JsonResponse";
        Log::Info("{}: {}", name, namesTheDevice ? "****" : value);
    }
}

} // namespace varno
