#include "lobby/match/BattleHandOver.h"

#include "core/events/EventManager.h"
#include "core/values/BattleTuning.h"
#include "engine/base/Log.h"
#include "engine/platform/Preferences.h"
#include "game/clock/JovAsyncClient.h"
#include "game/commands/BattleRequests.h"
#include "game/states/GameManager.h"
#include "game/telemetry/JovStatisticUtil.h"
#include "game/utility/LeftFight.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/match/MatchTexts.h"
#include "net/link/JovMHFactory.h"
#include "net/session/JovLobbyClient.h"
#include "net/session/JovReconnection.h"
#include "net/session/NetSpeedCtrl.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"
#include "ui/window/MessageBox.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleHandOver, UIComponent) {}

namespace {

// The last match that the player was in, or has not waited for. Its address stays in the model, and must not lead there
// from the next queue, also after a restart.
constexpr std::string_view lastMatchKey = "LastFightUid";

bool HasBattleLink() { return JovAsyncClient::instance().IsConnected() || JovAsyncClient::instance().IsConnecting(); }

void TakeRelay(HostInfo& host) {
    const NetSpeedCtrl& probe = NetSpeedCtrl::instance();
    if (probe.State() != NetSpeedCtrl::E_STATE::E_FINISH) return;
    if (probe.GetPort(host.port) < 1 || probe.GetSpeedServerIP().empty()) return;
    host.speedIp = probe.GetSpeedServerIP();
    host.speedPort = probe.GetPort(host.port);
}

} // namespace

void BattleHandOver::RegisterListener() {
    Listen(ProxyModelIndex::PlayerPM_redirectFightServer, &BattleHandOver::OnRequestLoginBattleServer);
    Follow(ProxyModelIndex::PlayerPM_status, &BattleHandOver::LookForMatch);
    Follow(ProxyModelIndex::PlayerPM_status, &BattleHandOver::OnPlayerStatusUpdate);
    // The link of the match may have been lost with that of the lobby.
    Listen(EventID::Lobby_Reconnected, [this] {
        hasTried = false;
        LookForMatch();
    });
    Listen(EventID::OnReconnection_Request, &BattleHandOver::OnRequestReconnection);
    // After a restart the whole model has come before this.
    LookForMatch();
}

void BattleHandOver::UpdateFloat(float deltaTime) {
    if (m_matchState != EMatchState::E_MATCH_STATE_NONE) Resend(deltaTime);
    if (std::exchange(s_processReconnect, false)) OfferToRejoin();
}

// ---- The link

void BattleHandOver::OnRequestLoginBattleServer() {
    if (HasBattleLink()) return;
    DoLoginBattleServer(false);
    Analytics::Event("MatchingRedirect");
}

// Who was away while his match was found is told no change of the address. The server repeats the status, which must
// not lead to a match that is out of reach again and again.
void BattleHandOver::LookForMatch() {
    const pb::FightStartDTO& named = *Models().PlayerPM()->redirectFightServer;
    if (!JovUtility::IsPlayerQueued()) return Preferences::SetInt(lastMatchKey, named.fightuid());
    const bool isNew = named.fightuid() != Preferences::GetInt(lastMatchKey);
    if (isNew && !hasTried && named.has_fightnodeaddress()) OnRequestLoginBattleServer();
}

void BattleHandOver::DoLoginBattleServer(bool reconnect) {
    const Shared<const pb::FightStartDTO> redirect = Models().PlayerPM()->redirectFightServer;
    if (!redirect->has_fightnodeaddress()) {
        Log::Error("FAILURE: pm.redirectFightServer.FightNodeAddress is empty !!!");
        JovUtility::s_is_reconnect_to_battle = false;
        return;
    }
    m_battleHostInfo->uid = JovLobbyClient::instance().hostInfo()->uid;
    m_battleHostInfo->token = JovLobbyClient::instance().hostInfo()->token;
    m_battleHostInfo->ip = redirect->fightnodeaddress().ip();
    m_battleHostInfo->port = redirect->fightnodeaddress().port();
    if (redirect->fightnodespeeduptoggle()) TakeRelay(*m_battleHostInfo);
    fightUid = JovUtility::s_cur_fight_scene_uid = redirect->fightuid();
    JovUtility::s_is_reconnect_to_battle = reconnect;
    hasTried = true;

    JovUtility::leftFight.reset();
    GameManager::instance().ExpectModels();
    JovAsyncClient& client = JovAsyncClient::instance();
    client.CreatePeer(JovMHFactory::E_INIT_IDX_TCPCLIENT);
    JovReconnection::instance().BindAsyncClient(client);
    if (!std::exchange(watchesLink, true)) {
        client.AddDelegateOnConnected({this, &BattleHandOver::OnBattleServerConnected});
        client.AddDelegateOnClosed({this, &BattleHandOver::OnBattleServerDisconnected});
    }
    WaitingPanel::TryOpen(WaitingID::RedirectBattleServer);
    if (!client.Connect(m_battleHostInfo)) OnBattleServerDisconnected();
}

void BattleHandOver::StopWatchingLink() {
    if (!std::exchange(watchesLink, false) || !JovAsyncClient::HasInstance()) return;
    JovAsyncClient::instance().RemoveDelegateOnConnected({this, &BattleHandOver::OnBattleServerConnected});
    JovAsyncClient::instance().RemoveDelegateOnClosed({this, &BattleHandOver::OnBattleServerDisconnected});
}

void BattleHandOver::OnBattleServerConnected() {
    if (JovUtility::IsPlayerInFight()) {
        WaitFor(EMatchState::E_MATCH_STATE_WAIT_FIGHTSCENE_PM);
    } else if (JovUtility::IsPlayerQueued()) {
        WaitFor(EMatchState::E_MATCH_STATE_WAIT_CONFIRM);
    } else {
        Abandon();
    }
    WaitingPanel::TryClose(WaitingID::RedirectBattleServer);
    Analytics::Event("MatchingConnected");
}

void BattleHandOver::OnBattleServerDisconnected() {
    // Nothing brings this link back. The status that is asked for below leads to the offer to rejoin.
    Abandon();
    WaitingPanel::ForceClose();
    if (JovUtility::IsPlayerQueued()) MessageBox::Tell(MatchTexts::matchOutOfReach);
    EventManager::instance().BroadCast(EventID::LobbyPanel_StopMatch);
}

void BattleHandOver::OnPlayerStatusUpdate() {
    if (JovUtility::IsPlayerInFight()) {
        if (m_matchState == EMatchState::E_MATCH_STATE_WAIT_CONFIRM)
            WaitFor(EMatchState::E_MATCH_STATE_WAIT_FIGHTSCENE_PM);
        // After a lost link of the lobby the status comes only with the whole model.
        return OnRequestReconnection();
    }
    if (m_giveupBattle) WaitingPanel::TryClose(WaitingID::MatchGiveup);
    // Its link would keep out that of the next match.
    if (JovUtility::IsPlayerInLobby() && m_matchState != EMatchState::E_MATCH_STATE_NONE) Abandon();
}

// ---- Asking until the answer comes

void BattleHandOver::WaitFor(EMatchState state) {
    m_matchState = state;
    secondsSinceRequest = 0;
    resends = 0;
    SendRequestOfState();
    const bool confirming = state == EMatchState::E_MATCH_STATE_WAIT_CONFIRM;
    WaitingPanel::TryOpen(confirming ? WaitingID::WaitMatchConfirm : WaitingID::WaitFightScenePM);
    if (!confirming) WaitingPanel::TryClose(WaitingID::WaitMatchConfirm);
}

void BattleHandOver::SendRequestOfState() const {
    m_matchState == EMatchState::E_MATCH_STATE_WAIT_CONFIRM ? MatchConfirm(fightUid) : FetchFightScene(fightUid);
}

void BattleHandOver::Resend(float deltaTime) {
    constexpr int32_t mostResends = 10;
    const float interval = m_matchState == EMatchState::E_MATCH_STATE_WAIT_CONFIRM ? 5 : 30;
    secondsSinceRequest += deltaTime;
    if (secondsSinceRequest < interval) return;
    secondsSinceRequest = 0;
    ++resends <= mostResends ? SendRequestOfState() : Abandon();
}

void BattleHandOver::Abandon() {
    StopWatchingLink();
    m_matchState = EMatchState::E_MATCH_STATE_NONE;
    JovUtility::s_is_reconnect_to_battle = false;
    WaitingPanel::TryClose(WaitingID::WaitMatchConfirm);
    WaitingPanel::TryClose(WaitingID::WaitFightScenePM);
    // Through its reconnection, which would otherwise bring it back.
    JovReconnection::instance().ResetAsyncClient();
}

// ---- Going back to a match

void BattleHandOver::MarkReconnection() { JovUtility::s_is_reconnect_to_battle = s_processReconnect = true; }

void BattleHandOver::OnRequestReconnection() {
    const bool underWay = HasBattleLink() || m_matchState != EMatchState::E_MATCH_STATE_NONE;
    if (!underWay) MarkReconnection();
}

void BattleHandOver::OfferToRejoin() {
    // The wish may date from before the last match, which has ended since.
    if (!JovUtility::IsPlayerInFight()) {
        JovUtility::s_is_reconnect_to_battle = false;
        return EventManager::instance().BroadCast(EventID::ReconnectDialog_Canceled);
    }
    // He has left it, and was not heard.
    if (Models().PlayerPM()->redirectFightServer->fightuid() == JovUtility::leftFight) return GiveUp();
    if (std::exchange(m_ReconnectionBoxShown, true)) return;
    MessageBox::Show(MessageBox::notice, MatchTexts::rejoin, EMsgBtnType::Yes,
                     {this, &BattleHandOver::EnterPreviousBattle}, EMsgBtnType::No,
                     {this, &BattleHandOver::GiveupPreviousBattle});
}

void BattleHandOver::EnterPreviousBattle() {
    m_ReconnectionBoxShown = false;
    DoLoginBattleServer(true);
}

void BattleHandOver::GiveupPreviousBattle() {
    m_ReconnectionBoxShown = false;
    JovStatisticUtil::instance().EndFight(EEndFightReason::E_REASON_CANCEL_RECONNECT);
    GiveUp();
}

void BattleHandOver::GiveUp() {
    JovUtility::s_is_reconnect_to_battle = false;
    m_giveupBattle = true;
    GiveUpCurrentFight();
    WaitingPanel::TryOpen(WaitingID::MatchGiveup);
    EventManager::instance().BroadCast(EventID::ReconnectDialog_Canceled);
}

} // namespace varno
