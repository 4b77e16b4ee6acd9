/*
 * Drives the reconnection of a battle. Update starts it only in a loading or running match that is
 * not yet decided; once the link is back, FetchFightScene asks for the scene by its uid and
 * listens for two answers. The scene's model ends the fetch and is announced by events, while a
 * status that says the fight is gone closes the link. Failures show a box whose confirmation
 * changes to the lobby state.
 */
#include "net/session/JovAsyncClientReconnection.h"

#include "core/StateMachine.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/BattleTuning.h"
#include "core/values/GameStage.h"
#include "data/StaticDataManager.h"
#include "net/session/SessionHooks.h"
#include "net/session/SessionTexts.h"
#include "protocol/models/GameSystemPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "common_generated.h"
#include "economy_generated.h"
#include "varno_channels_generated.h"
#include "varno_requests.pb.h"

namespace varno {

namespace {

void OnReturnToLobby() { Hooks<SessionHooks>().ChangeState(EStateType::LobbyState); }

void ShowBattleIsLost(int32_t textId) {
    MessageBox::Show(MessageBox::notice, textId, EMsgBtnType::Confirm, &OnReturnToLobby);
}

} // namespace

void JovAsyncClientReconnection::Update() {
    switch (m_step) {
    case E_NONE:
        // m_disconnected stays set while the link is down, so this test is repeated in each frame
        // and a drop outside a match is left alone.
        if (m_disconnected && IsMatchRunning() && !Hooks<SessionHooks>().IsBattleDecided()) {
            m_step = E_ESTABLISH_CONNECTION;
        }
        break;
    case E_ESTABLISH_CONNECTION:
        EstablishConnection();
        // WaitForBeingConnected closes the spinner at each timeout, so each attempt opens it
        // again.
        WaitingPanel::TryOpen(spinner);
        break;
    case E_WAIT_FOR_BEING_CONNECTED:
        if (WaitForBeingConnected()) ShowBattleIsLost(SessionText::ConnectionLost);
        break;
    case E_FETCH:
        FetchFightScene();
        break;
    case E_WAIT_FOR_FETCH:
        // While a map loads, the answer may have come and be held back.
        if (!m_client->blockIncomingMessage() && WaitForFetch()) ShowBattleIsLost(SessionText::ConnectionLost);
        break;
    default:
        break;
    }
}

void JovAsyncClientReconnection::OnDisconnectedCallback() {
    JovAbstractReconnection::OnDisconnectedCallback();
    Hooks<SessionHooks>().ReportEvent("BattleDisconnect");
}

void JovAsyncClientReconnection::FetchFightScene() {
    // Both listeners stand before the request goes out, so that no answer can slip past them.
    fetch.Listen(ProxyModelIndex::FightScenePM, this, &JovAsyncClientReconnection::OnReceiveFightSceneData);
    fetch.Listen(duskmoray::ProxyModelIndex::GameSystemPM_status, this,
                 &JovAsyncClientReconnection::OnReceiveGameSystemStatus);
    // Changes the step before the send; otherwise a drop handled within Send would be overwritten
    // by E_WAIT_FOR_FETCH.
    BeginFetch();
    pb::FetchFightSceneParam param;
    param.set_sceneuid(JovUtility::s_cur_fight_scene_uid);
    m_client->Send(Packet::New(fb::VarnoChannel::E_FETCH_FIGHT_SCENE, param), true);
}

void JovAsyncClientReconnection::OnReceiveFightSceneData() {
    // Stops listening first, since a later change of the scene's model is ordinary play and must
    // not be announced as a reconnection.
    EndFetch();
    Hooks<SessionHooks>().SyncReconnectionData();
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::EVT_RECONNECTED);
    if (g_gameStage() == EGameStage::E_GAME_STAGE_LOADING) events.BroadCast(EventID::EVT_LOADING_RECONNECT_SUCCESS);
    events.BroadCast(EventID::Battle_Reconnected);
}

void JovAsyncClientReconnection::OnReceiveGameSystemStatus() {
    const int32_t status = ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM()->status;
    const StaticDataManager& data = StaticDataManager::instance();
    // Other statuses leave the fetch running until the scene arrives or WaitForFetch runs out of
    // time.
    if (status != Row(data.GetGameConfig()->ErrorMapping())->FightIsNotLasted()) return;
    GiveUp();
    if (const Row<fbs::ErrorInfo> error = data.errorInfoMap.Get(status)) ShowBattleIsLost(error->TextId());
}

} // namespace varno
