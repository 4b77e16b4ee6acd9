/*
 * Plays the social network without one: calls are noted in the shared record, and answers come
 * later through StandIns::AnswerLater. LogIn uses the handler that Start stores, so Start has to
 * come first.
 */
#include "services/outside/SocialService.h"

#include "services/outside/StandIns.h"

#include <fmt/format.h>

namespace varno {

void SocialStandIn::Start(const Callback<>& onStarted, const Callback<bool>& onShown) {
    StandIns::Note("social", "start");
    onGameShown = onShown;
    // The flag is set before the callback runs, so code in the callback already finds IsStarted
    // true.
    const auto begin = [this, onStarted] {
        started = true;
        onStarted();
    };
    StandIns::AnswerLater({this, begin});
}

void SocialStandIn::ActivateApp() { StandIns::Note("social", "activate"); }

void SocialStandIn::LogIn(const std::vector<std::string>& permissions, const Callback<Login>& answer) {
    StandIns::Note("social", fmt::format("log in {}", fmt::join(permissions, " ")));
    onGameShown(false);
    const auto comeBack = [this, permissions, answer] {
        // The game hears that it is visible again before it has to deal with the login.
        onGameShown(true);
        // playerCancels is read when the answer is due, not when LogIn is called.
        answer(playerCancels ? Login{} : Login{true, StandIns::AccountId("social"), permissions});
    };
    StandIns::AnswerLater({this, comeBack});
}

void SocialStandIn::LogOut() { StandIns::Note("social", "log out"); }

void SocialStandIn::ShareLink(const std::string& url, const Callback<Share>& answer) {
    StandIns::Note("social", "share " + url);
    StandIns::AnswerLater({this, [this, answer] { answer(playerCancels ? Share{.error = "cancelled"} : Share{}); }});
}

void SocialStandIn::ReportTutorialCompleted(const Parameters&) { StandIns::Note("social", "tutorial completed"); }

} // namespace varno
