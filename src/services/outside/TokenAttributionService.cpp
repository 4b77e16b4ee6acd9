/*
 * Notes starts and events, and reports success for them later through the callback that Start
 * stores, so Start belongs before Track.
 */
#include "services/outside/TokenAttributionService.h"

#include "services/outside/StandIns.h"

namespace varno {

void TokenAttributionStandIn::Start(const Config& config) {
    StandIns::Note("tokens", "start " + config.appToken);
    onReport = config.onReport;
    TellLater({Report::Kind::SessionSuccess, {{"Adid", DeviceId()}}});
}

void TokenAttributionStandIn::Track(const std::string& token) {
    // While disabled, an event leaves neither a line in the record nor a report. Start does not
    // look at this flag.
    if (!enabled) return;
    StandIns::Note("tokens", token);
    TellLater({Report::Kind::EventSuccess, {{"Adid", DeviceId()}, {"EventToken", token}}});
}

std::string TokenAttributionStandIn::DeviceId() const { return StandIns::AccountId("tokens"); }

void TokenAttributionStandIn::AskAdvertisingId(const Callback<std::string>& answer) {
    StandIns::AnswerLater({this, [answer] { answer(StandIns::AccountId("advertising")); }});
}

void TokenAttributionStandIn::TellLater(Report report) {
    // The lambda owns the report until the answer is due.
    StandIns::AnswerLater({this, [this, report = std::move(report)] { onReport(report); }});
}

} // namespace varno
