#pragma once

// The login as the screens see it: it turns the spinner meanwhile, and says in a box why it failed.
//
//     LoginModel::instance().ServerUrl = CheckPing::instance().msFastUrl;
//     LoginModel::instance().Login();

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "protocol/Messages.h"

#include <optional>
#include <string>

namespace varno {

enum class ELoginState { E_LOGIN_ST_OFFLINE, E_LOGIN_ST_LOGINING, E_LOGIN_ST_ONLINE };

class LoginModel final : public Singleton<LoginModel> {
public:
    // Both do nothing unless it is offline. As a guest, by the id of this device unless another is given.
    void Login(const std::string& uuid = {});
    // With the bound account in SessionState.
    void LoginSDK();

    // Offline again once the link has closed, also when it is restored afterwards.
    ELoginState State() const { return m_State; }
    int32_t HostPlayerID() const { return m_hostplayerID; }

    // The whole login address of the chosen zone.
    std::string ServerUrl;
    // Of a server on this machine, for trying things out, and who logs in there.
    std::string ServerAddress = "127.0.0.1:14102";
    std::string UserName;
    // Both models of a fight have come, the scene's and the player's.
    Delegate<> evt_OnPlayerLogin;

private:
    void Init() override;
    void UnInit() override { subscriptions.Clear(); }

    void OnServerConnected();
    void OnServerSDKConnected();
    void OnLoginFailure(std::optional<pb::LobbyStatus> refusal) { Fail(refusal, false); }
    void OnLoginSDKFailure(std::optional<pb::LobbyStatus> refusal) { Fail(refusal, true); }
    void Fail(std::optional<pb::LobbyStatus> refusal, bool bound);
    void OnFightModel(bool& arrived);

    ELoginState m_State = ELoginState::E_LOGIN_ST_OFFLINE;
    int32_t m_hostplayerID = 0;
    bool mbFightScenePM = false;
    bool mbFightPlayerPM = false;
    Subscriptions subscriptions;
};

} // namespace varno
