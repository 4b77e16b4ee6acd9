/*
 * Runs the login to the lobby and owns its state. The public login calls meet in BeginLogin, which
 * starts AskForLobby; the reply gives OnHttpRequestFinished a host to connect to, OnPeerConnected
 * sends the login packet, and OnPlayerPMReceived reports success. Failures and closed links meet
 * in EndLogin, which resets the state and calls the failure callback. OnFrame limits the whole
 * path with a single timer.
 */
#include "net/session/JovLobbyClient.h"

#include "core/system/SystemUtility.h"
#include "engine/loop/Loop.h"
#include "engine/net/Http.h"
#include "engine/platform/Device.h"
#include "engine/platform/WebPage.h"
#include "net/link/JovMHFactory.h"
#include "net/session/JovVersion.h"
#include "net/session/LobbyReplies.h"
#include "net/session/NetSpeedCtrl.h"
#include "net/session/SessionTexts.h"
#include "net/session/requests/AccountRequests.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "common_protocol_generated.h"
#include "varno_channels_generated.h"
#include "varno_pb.pb.h"

namespace varno {

namespace {
// Seconds: until the login server has picked up, and for all three parts of a login together.
constexpr float loginConnectTimeout = 5;
constexpr float loginTimeout = 30;
} // namespace

DESCRIBE(JovLobbyClient, JovBaseNetworkClient) {}

JovLobbyClient::JovLobbyClient()
    : MonoSingleton({.start = common_fb::Channel::E_START_SYNC_TIME,
                     .sync = common_fb::Channel::E_SYNC_TIME,
                     .end = common_fb::Channel::E_PING_TIME}) {}

void JovLobbyClient::Init() {
    CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT);
    // Who has no character yet is asked for one instead.
    subscriptions.Listen(ProxyModelIndex::PlayerPM, this, &JovLobbyClient::OnPlayerPMReceived);
    // Shares the handler with PlayerPM, so a login also succeeds for an account that has yet to
    // create its character.
    subscriptions.Listen(ProxyModelIndex::PlayerPM_createCharacterTrigger, this, &JovLobbyClient::OnPlayerPMReceived);
}

void JovLobbyClient::UnInit() {
    // The callbacks are emptied before Close, because a closed event leads through EndLogin to the
    // failure callback, which must reach nobody during teardown.
    m_onLoginSuccess = {};
    m_onLoginFailed = {};
    subscriptions.Clear();
    Close();
}

void JovLobbyClient::LoginUrl(const std::string& uuid, const std::string& url, VoidCallback success,
                              LoginFailureCallback failure) {
    BeginLogin(url, {{"UUID", uuid}, {"VERSION", JovVersion::instance().GetString()}}, success, failure);
}

void JovLobbyClient::LoginSDKUrl(const std::string& sdkid, int32_t sdkType, const std::string& url,
                                 VoidCallback success, LoginFailureCallback failure) {
    const std::string version = JovVersion::instance().GetString();
    BeginLogin(url, {{"SDKID", sdkid}, {"SDKTYPE", std::to_string(sdkType)}, {"VERSION", version}}, success, failure);
}

void JovLobbyClient::Login(const std::string& uuid, const std::string& address, VoidCallback success,
                           LoginFailureCallback failure) {
    BeginLogin("http://" + address + "/api/login", {{"UUID", uuid}}, success, failure);
}

void JovLobbyClient::BeginLogin(const std::string& url, Headers headers, VoidCallback success,
                                LoginFailureCallback failure) {
    m_onLoginSuccess = {};
    m_onLoginFailed = {};
    // In any other state nothing starts: the callbacks passed in will not be called, and those of
    // the earlier login have just been dropped.
    if (m_state != E_LOBBY_STATE::E_STATE_NOT_LOGIN) return;
    m_onLoginSuccess = std::move(success);
    m_onLoginFailed = std::move(failure);
    ticks = 0;
    // Set before the routine starts, since AskForLobby ignores its reply in any other state.
    m_state = E_LOBBY_STATE::E_STATE_WAIT_LOGIN;
    StartRoutine(AskForLobby(url, std::move(headers)));
}

// Takes its arguments by value, because the coroutine goes on after the caller's strings may be
// gone.
Routine JovLobbyClient::AskForLobby(std::string url, Headers headers) {
    const HttpReply reply = co_await HttpFetch(
        {.url = url, .headers = headers, .connectTimeout = loginConnectTimeout, .timeout = loginTimeout});
    if (m_state == E_LOBBY_STATE::E_STATE_WAIT_LOGIN) OnHttpRequestFinished(reply);
}

void JovLobbyClient::OnHttpRequestFinished(const HttpReply& reply) {
    pb::LoginResultDTO result;
    const std::string body(reply.body.begin(), reply.body.end());
    // Neither a failed request nor an unreadable body carries a reason from the server, so the
    // failure callback gets none.
    if (!reply.Success() || !ParseMessage(body, result)) return EndLogin();

    // The notice does not end the login by itself. The address below decides: with one the client
    // still connects, without one the login fails with VERSION_ERROR as its reason.
    if (result.lobbystatus() == pb::VERSION_ERROR) {
        MessageBox::Show(SessionText::ServerNotice, SessionText::UpdateNeeded, EMsgBtnType::Confirm, &GotoUpdate);
    }
    const pb::ServiceAddress& lobby = result.lobbynodeaddress();
    if (lobby.ip().empty()) return EndLogin(result.lobbystatus());

    // Stays in place when the login fails or the link closes, so sessionUid keeps the last uid
    // until another reply names a lobby.
    m_lobbyHostInfo = MakeShared<HostInfo>(HostInfo{.ip = lobby.ip(),
                                                    .port = lobby.port(),
                                                    .uid = result.uid(),
                                                    .token = result.token(),
                                                    .isFromEUROPA = result.isfromeuropa()});
    Connect(m_lobbyHostInfo);
    if (!result.fightnodeproxyip().empty()) NetSpeedCtrl::instance().RequestSpeed(result.fightnodeproxyip());
}

void JovLobbyClient::OnPeerConnected() {
    // A link may take the place of another without a closed event between them.
    LobbyReplies::Deregister(*this);
    LobbyReplies::Register(*this);
    // The login. Who it is stands in the cookies that opened the link, so it says nothing more.
    m_peer->Send(Packet::Empty(fb::VarnoChannel::E_LOBBY_LOGIN), true);
    // The base comes last, so that whatever it sets off on a new link follows the login packet.
    JovBaseNetworkClient::OnPeerConnected();
}

void JovLobbyClient::OnPlayerPMReceived() {
    // The player's model can also arrive during play or over a restored link. The state is then
    // not E_STATE_WAIT_LOGIN, and the success callback is not called again.
    if (m_state != E_LOBBY_STATE::E_STATE_WAIT_LOGIN) return;
    // Set before the callback, which may already ask HasLogin.
    m_state = E_LOBBY_STATE::E_STATE_LOGIN_OK;
    m_onLoginSuccess();
}

void JovLobbyClient::OnFrame() {
    if (m_state != E_LOBBY_STATE::E_STATE_WAIT_LOGIN) return;
    ticks += Time::Delta();
    // The time of the HTTP request counts too: if its reply takes 20 seconds, 10 are left for the
    // link and the player's model.
    if (ticks <= loginTimeout) return;
    // Without a link no closed event would come to end it.
    IsConnected() || IsConnecting() ? Close() : EndLogin();
}

void JovLobbyClient::OnPeerDisconnected() {
    JovBaseNetworkClient::OnPeerDisconnected();
    LobbyReplies::Deregister(*this);
    // EndLogin leaves E_STATE_NOT_LOGIN behind, so a further closed event does not call the
    // failure callback again.
    if (m_state != E_LOBBY_STATE::E_STATE_NOT_LOGIN) EndLogin();
}

void JovLobbyClient::EndLogin(std::optional<pb::LobbyStatus> refusal) {
    // A reply that is still on its way belongs to no later login.
    StopRoutines();
    // Set before the callback, so that whoever it reaches already sees the login as over.
    m_state = E_LOBBY_STATE::E_STATE_NOT_LOGIN;
    m_onLoginFailed(refusal);
}

void JovLobbyClient::SendUserData() {
    // True means that the data has been sent: the first call gets the old false and goes on, later
    // ones return here.
    if (std::exchange(bFirstSendUserData, true)) return;
    const Device& device = ThisDevice();
    // The network query may be unset on a device, which then counts as being on wifi.
    const bool onCarrier = device.network && device.network() == Device::Network::Carrier;
    SendDeviceData(static_cast<float>(device.clock), static_cast<float>(device.memory), onCarrier ? pb::_4g : pb::wifi,
                   device.graphics);
}

void JovLobbyClient::GotoUpdate() {
    WebPage::Open(SystemUtility::googleMarket());
    Loop::Quit();
}

} // namespace varno
