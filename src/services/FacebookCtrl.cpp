/*
 * Wraps the social service: starts it, logs in and out, and shares links. Each request returns at
 * once and its outcome arrives in a handler of this class; a login is passed on from there to
 * loginCB, which has to be set before Login is called. Results of sharing go to the log only.
 */
#include "services/FacebookCtrl.h"

#include "engine/base/Log.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(FacebookCtrl, Component) {}

void FacebookCtrl::Init() {
    // A service that already runs is not started again, but the app is still activated.
    if (SocialService::Get().IsStarted()) return OnStarted();
    SocialService::Get().Start({this, &FacebookCtrl::OnStarted}, {this, &FacebookCtrl::OnGameShown});
}

void FacebookCtrl::OnStarted() {
    // The callback brings no result with it, so the service is asked whether the start worked.
    if (SocialService::Get().IsStarted()) {
        SocialService::Get().ActivateApp();
    } else {
        Log::Info("The social service has failed to start");
    }
}

// Game time stands still while the service hides the game, and runs at normal speed afterwards.
void FacebookCtrl::OnGameShown(bool shown) { Time::SetScale(shown ? 1 : 0); }

void FacebookCtrl::Login() {
    SocialService::Get().LogIn({"public_profile", "email", "user_friends"}, {this, &FacebookCtrl::OnLogin});
}

void FacebookCtrl::OnLogin(const SocialService::Login& login) {
    if (!login.loggedIn) Log::Info("User cancelled login");
    for (const std::string& permission : login.permissions) Log::Info("Granted: {}", permission);
    // Taken out first: it may begin the next login.
    std::exchange(loginCB, {})(login.loggedIn, login.loggedIn ? login.userId : "");
}

void FacebookCtrl::Logout() {
    Log::Warning("Logging out of the social service");
    SocialService::Get().LogOut();
}

void FacebookCtrl::ShareLink(const std::string& url) {
    SocialService::Get().ShareLink(url, {this, &FacebookCtrl::OnShared});
}

void FacebookCtrl::OnShared(const SocialService::Share& share) {
    if (share.error) {
        Log::Info("ShareLink Error: {}", *share.error);
    } else {
        // A share can succeed without the id of a post; the log then gets a fixed text.
        Log::Info("{}", share.postId.empty() ? "ShareLink success!" : share.postId);
    }
}

void FacebookCtrl::LogAppEvent(const SocialService::Parameters& parameters) {
    SocialService::Get().ReportTutorialCompleted(parameters);
}

} // namespace varno
