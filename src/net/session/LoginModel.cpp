#include "net/session/LoginModel.h"

#include "core/system/SystemUtility.h"
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Preferences.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/SdkPref.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionState.h"
#include "net/session/SessionTexts.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {

namespace {

void ShowWhyLoginFailed(pb::LobbyStatus status, bool bound) {
    if (status == pb::LOBBY_MAINTANCE) {
        MessageBox::Show(SessionText::ServerNotice, SessionText::Maintenance, EMsgBtnType::Confirm, &Loop::Quit);
    } else if (status == pb::LOBBY_IP_UNSUPPORTED) {
        MessageBox::Tell(SessionText::RegionUnsupported);
    } else {
        // Or the next start would try the same account again.
        if (bound) Preferences::Delete(JovUtility::sdkPrefKey);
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
    JovLobbyClient::instance().LoginUrl(uuid.empty() ? SystemUtility::GetUniqueID() : uuid, ServerUrl,
                                        {this, &LoginModel::OnServerConnected}, {this, &LoginModel::OnLoginFailure});
    WaitingPanel::TryOpen(WaitingID::Login);
}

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
    if (const auto& player = Models().PlayerPM()) m_hostplayerID = player->uid;
    m_State = ELoginState::E_LOGIN_ST_ONLINE;
    WaitingPanel::TryClose(WaitingID::Login);
    Hooks<SessionHooks>().InitUpgradeQueue();
    JovLobbyClient::instance().SendUserData();
}

void LoginModel::OnServerSDKConnected() {
    JovUtility::SaveSDKPref(SessionState::SdkType, SessionState::SdkID);
    OnServerConnected();
}

void LoginModel::Fail(pb::LobbyStatus status, bool bound) {
    // Who drops out of the lobby is brought back by JovReconnection. The model of an earlier login says nothing of this
    // one.
    const auto& player = Models().PlayerPM();
    const bool wasInside = m_State == ELoginState::E_LOGIN_ST_ONLINE && player &&
                           player->status != static_cast<int32_t>(fb::PlayerGameStatus::INIT);
    if (!wasInside) ShowWhyLoginFailed(status, bound);
    m_State = ELoginState::E_LOGIN_ST_OFFLINE;
    WaitingPanel::TryClose(WaitingID::Login);
}

void LoginModel::OnFightModel(bool& arrived) {
    arrived = true;
    if (!mbFightScenePM || !mbFightPlayerPM) return;
    mbFightScenePM = mbFightPlayerPM = false;
    evt_OnPlayerLogin();
}

} // namespace varno
