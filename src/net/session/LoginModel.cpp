/*
 * Keeps the login state of the game in step with the lobby client. Login and LoginSDK start only
 * from offline and hand JovLobbyClient a pair of callbacks; success leads through
 * OnServerConnected to online, and Fail goes back to offline and decides whether the player is
 * told. Apart from that, it waits until both fight models have arrived and then raises
 * evt_OnPlayerLogin.
 */
#include "net/session/LoginModel.h"

#include "core/system/SystemUtility.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Preferences.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/JovReconnection.h"
#include "net/session/SdkPref.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionState.h"
#include "net/session/SessionTexts.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

namespace {

// An empty refusal equals no status, so a failure without a reason from the server falls through
// to the general message.
void ShowWhyLoginFailed(std::optional<pb::LobbyStatus> refusal, bool bound) {
    if (refusal == pb::LOBBY_MAINTANCE) {
        MessageBox::Show(SessionText::ServerNotice, SessionText::Maintenance, EMsgBtnType::Confirm, &Loop::Quit);
    } else if (refusal == pb::LOBBY_IP_UNSUPPORTED) {
        MessageBox::Tell(SessionText::RegionUnsupported);
    } else {
        // Or the next start would try the same account again. A bad connection says nothing against it.
        if (bound && refusal) Preferences::Delete(JovUtility::sdkPrefKey);
        MessageBox::Tell(SessionText::LoginFailed);
    }
}

} // namespace

void LoginModel::Init() {
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, [this] { OnFightModel(mbFightScenePM); });
    subscriptions.Listen(ProxyModelIndex::FightPlayerPM, this, [this] { OnFightModel(mbFightPlayerPM); });
}

void LoginModel::Login(const std::string& uuid) {
    if (m_State != ELoginState::E_LOGIN_ST_OFFLINE) return;
    Log::Warning("UUID Login");
    m_State = ELoginState::E_LOGIN_ST_LOGINING;
    // An empty uuid stands for the device's own id.
    JovLobbyClient::instance().LoginUrl(uuid.empty() ? SystemUtility::GetUniqueID() : uuid, ServerUrl,
                                        {this, &LoginModel::OnServerConnected}, {this, &LoginModel::OnLoginFailure});
    WaitingPanel::TryOpen(WaitingID::Login);
}

// The account is read from SessionState, which must be filled before the call, as the handler for
// a switched account does.
void LoginModel::LoginSDK() {
    if (m_State != ELoginState::E_LOGIN_ST_OFFLINE) return;
    Log::Warning("SDK Login");
    m_State = ELoginState::E_LOGIN_ST_LOGINING;
    JovLobbyClient::instance().LoginSDKUrl(SessionState::SdkID, static_cast<int32_t>(SessionState::SdkType), ServerUrl,
                                           {this, &LoginModel::OnServerSDKConnected},
                                           {this, &LoginModel::OnLoginSDKFailure});
    WaitingPanel::TryOpen(WaitingID::Login);
}

void LoginModel::OnServerConnected() {
    // Success may also come from the trigger for creating a character, when there may be no model
    // yet; m_hostplayerID then keeps its value.
    if (const auto& player = Models().PlayerPM()) m_hostplayerID = player->uid;
    m_State = ELoginState::E_LOGIN_ST_ONLINE;
    WaitingPanel::TryClose(WaitingID::Login);
    Hooks<SessionHooks>().InitUpgradeQueue();
    JovLobbyClient::instance().SendUserData();
}

void LoginModel::OnServerSDKConnected() {
    // Saved only after the server has accepted the account, so a refused one is not stored for the
    // next start.
    JovUtility::SaveSDKPref(SessionState::SdkType, SessionState::SdkID);
    OnServerConnected();
}

// Who was inside is brought back by JovReconnection. Who was not is told, and then nothing may log him in behind the
// box.
void LoginModel::Fail(std::optional<pb::LobbyStatus> refusal, bool bound) {
    // The exchange makes the state offline and yields the old one, which tells a lost session from
    // a login that never succeeded.
    const bool wasInside = std::exchange(m_State, ELoginState::E_LOGIN_ST_OFFLINE) == ELoginState::E_LOGIN_ST_ONLINE;
    WaitingPanel::TryClose(WaitingID::Login);
    if (wasInside) return;
    // This closes the lobby's link, but does not lead back into Fail: EndLogin has already set
    // E_STATE_NOT_LOGIN, so the closed event ends no login.
    if (JovReconnection::HasInstance()) JovReconnection::instance().Reset();
    ShowWhyLoginFailed(refusal, bound);
}

// The flag passed in belongs to the model that came. Whichever is first returns at the check
// below, and the second raises the event.
void LoginModel::OnFightModel(bool& arrived) {
    arrived = true;
    if (!mbFightScenePM || !mbFightPlayerPM) return;
    // Both flags are cleared before the event, so the next one again needs both models to arrive.
    mbFightScenePM = mbFightPlayerPM = false;
    evt_OnPlayerLogin();
}

} // namespace varno
