#pragma once

// The client of the lobby, whose server keeps all that belongs to the player. A login is three things in a row: a
// request over HTTP that names the lobby and brings a token, the link to that lobby, and the player's model along it.
// Screens log in through LoginModel.

#include "core/events/Subscriptions.h"
#include "net/link/JovBaseNetworkClient.h"
#include "protocol/Messages.h"

namespace engine {
struct HttpReply;
}

namespace varno {

class JovLobbyClient final : public MonoSingleton<JovLobbyClient, JovBaseNetworkClient> {
public:
    enum class E_LOBBY_STATE { E_STATE_NOT_LOGIN, E_STATE_WAIT_LOGIN, E_STATE_LOGIN_OK };
    // With the server's reason, or none when the way there failed. Also when the link closes after a success.
    using LoginFailureCallback = Callback<std::optional<pb::LobbyStatus>>;

    JovLobbyClient();

    // Only while nobody is logged in or logging in. As a guest, or with a bound account.
    void LoginUrl(const std::string& uuid, const std::string& url, VoidCallback success, LoginFailureCallback failure);
    void LoginSDKUrl(const std::string& sdkid, int32_t sdkType, const std::string& url, VoidCallback success,
                     LoginFailureCallback failure);
    // As a guest of no particular version, at "host:port".
    void Login(const std::string& uuid, const std::string& address, VoidCallback success, LoginFailureCallback failure);

    // A link that was lost and restored does not count as a login.
    E_LOBBY_STATE state() const { return m_state; }
    bool HasLogin() const { return m_state == E_LOBBY_STATE::E_STATE_LOGIN_OK; }
    // None and 0 before the first reply that names a lobby.
    const Shared<HostInfo>& hostInfo() const { return m_lobbyHostInfo; }
    int32_t sessionUid() const { return m_lobbyHostInfo ? m_lobbyHostInfo->uid : 0; }

    // What kind of device this is; once in a run of the program.
    void SendUserData();
    // To the game's page in the store, and out of the game.
    static void GotoUpdate();

    void OnFrame() override;

private:
    using Headers = std::vector<std::pair<std::string, std::string>>;

    void Init() override;
    void UnInit() override;

    void BeginLogin(const std::string& url, Headers headers, VoidCallback success, LoginFailureCallback failure);
    Routine AskForLobby(std::string url, Headers headers);
    void OnHttpRequestFinished(const HttpReply& reply);
    void OnPeerConnected() override;
    void OnPlayerPMReceived();
    void OnPeerDisconnected() override;
    void EndLogin(std::optional<pb::LobbyStatus> refusal = {});

    E_LOBBY_STATE m_state = E_LOBBY_STATE::E_STATE_NOT_LOGIN;
    VoidCallback m_onLoginSuccess;
    LoginFailureCallback m_onLoginFailed;
    float ticks = 0; // seconds since the login began
    Shared<HostInfo> m_lobbyHostInfo;
    bool bFirstSendUserData = false;
    Subscriptions subscriptions;
};

} // namespace varno
