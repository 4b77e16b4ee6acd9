#pragma once

// Signs in to the social network.
//
//     FacebookCtrl::instance().loginCB = {this, &AccountPanel::OnSignedIn};
//     FacebookCtrl::instance().Login();

#include "core/MonoSingleton.h"
#include "services/outside/SocialService.h"

namespace varno {

class FacebookCtrl final : public MonoSingleton<FacebookCtrl> {
public:
    void Login();
    void Logout();
    void ShareLink(const std::string& url);
    // Reports that the tutorial is completed.
    void LogAppEvent(const SocialService::Parameters& parameters);

    // Called once: with true and the id of the account, or with false.
    Callback<bool, std::string> loginCB;

private:
    void Init() override;
    void OnStarted();
    void OnGameShown(bool shown);
    void OnLogin(const SocialService::Login& login);
    void OnShared(const SocialService::Share& share);
};

} // namespace varno
