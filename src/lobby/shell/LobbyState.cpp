/*
 * Sets up the lobby on entering and takes it down on leaving. OnEnter prepares the shared managers
 * and starts loading the scene; OnSceneLoaded then opens the screens, starts the process and loads
 * a second scene beside the first. Meanwhile the subscriptions turn reward triggers into item
 * dialogs. OnExit stops the process, drops the subscriptions and clears the windows, the return
 * stack and the pooled objects.
 */
#include "lobby/shell/LobbyState.h"

#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "core/values/GameStage.h"
#include "core/values/GlobalDefine.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "economy/chips/model/WaferModel.h"
#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/showroom/LobbyObjectPool.h"
#include "engine/scene/Scenes.h"
#include "lobby/match/LobbyPanelNew.h"
#include "lobby/quests/challenge/ChallengeTaskFaced.h"
#include "lobby/shell/ReturnPanelContainer.h"
#include "lobby/shell/notices/LobbyNotifyPanel.h"
#include "lobby/shell/process/LobbyClips.h"
#include "lobby/shell/rewards/GetItemDialog.h"
#include "lobby/shell/topbar/LobbyTopPanelNew.h"
#include "net/session/JovReconnection.h"
#include "net/session/requests/MatchRequests.h"
#include "protocol/models/AdvPM.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "varno_pb.pb.h"

namespace varno {

// Registering in the constructor lets StartWithoutNotice start the process repeatedly without
// adding the clips twice.
LobbyState::LobbyState() {
    process.Register<ReconnectProcessClip>();
    process.Register<RematchProcessClip>();
    process.Register<SignProcessClip>();
    process.Register<ModeProcessClip>();
    process.Register<LevelProcessClip>();
    process.Register<FirstGainWeaponProcessClip>();
}

void LobbyState::OnEnter() {
    SetGameStage(EGameStage::E_GAME_STAGE_LOBBY);
    // The listeners are in place before the scene is loaded, so a trigger that fires during the
    // load already has its handler.
    RegisterListener();
    UISpriteUtility::PrepareOnLobbyEnter();
    TFUpgradeQueueManager::instance().SetPause(false);
    ChallengeTaskFaced::GetInstance().InitContainer();
    LoadScene("LobbyScene");
    EventManager::instance().BroadCast(EventID::Enter_Lobby);
    // The exchange clears the flag as it reads it, so a later entry skips these settings.
    if (std::exchange(GlobalDefine::isFirstLogin, false)) DoFirstLogin();
}

void LobbyState::RegisterListener() {
    subscriptions.Listen(EventID::Continue_LobbyScene, this, &LobbyState::StartWithoutNotice);
    // These three triggers share a handler because their reward comes attached to the event. The
    // one for adverts below reads its result from the model instead.
    for (const auto trigger :
         {ProxyModelIndex::PlayerPM_signGetItemTrigger, ProxyModelIndex::PlayerPM_dailyTaskGetItemTrigger,
          ProxyModelIndex::PlayerPM_challengeTaskGetItemTrigger}) {
        subscriptions.Listen(trigger, this, [](const ProxyModelUpdateEvent& event) {
            GetItemDialog::ShowItem(event.attachData.Get<pb::GoodsExchangePackDTO>().get());
        });
    }
    subscriptions.Listen(ProxyModelIndex::AdvPM_advResultTrigger, this,
                         [] { GetItemDialog::ShowAdv(Models().AdvPM()->advResultTrigger.get()); });
}

// The server says how a new player shoots.
void LobbyState::DoFirstLogin() {
    const bool isAutoShoot = Models().PlayerPM()->defaultAutoShootToggle;
    SettingManager::instance().SetBool(ESettingType::IsAutoShoot, isAutoShoot, true);
    // With auto shoot on, the stored value of this setting is left as it is.
    if (!isAutoShoot) SettingManager::instance().SetBool(ESettingType::IsShowShootMode, false, true);
}

void LobbyState::OnSceneLoaded() {
    JovReconnection::instance().ResetAsyncClient();
    // Continue_LobbyScene leads to the same method, which brings the screens back without loading
    // the scene again.
    StartWithoutNotice();
    FetchPlayerGameStatus();
    ResourceManager::instance().GetScene("Scene/jiku");
    Scenes::LoadBeside("jiku");
}

void LobbyState::StartWithoutNotice() {
    OpenScreen<LobbyPanelNew>()->SetPanelType(PanelType::RootPanel);
    OpenScreen<LobbyTopPanelNew>();
    OpenScreen<LobbyNotifyPanel>();
    process.Start();
}

void LobbyState::OnExit() {
    SceneState::OnExit();
    process.Stop();
    TFUpgradeQueueManager::instance().SetPause(true);
    // Done before the windows close and Exit_Lobby goes out, so these handlers do not react to
    // anything that the steps below set off.
    subscriptions.Clear();
    ChallengeTaskFaced::GetInstance().ClearMQWhileClose();
    UIWindowManager::instance().CloseAllWindow();
    // Drops whatever entries are left once the windows have closed. It shows and hides no panel.
    ReturnPanelContainer::ClearStack();
    MessageBox::ForceHide();
    UISpriteUtility::CleanOnLobbyExit();
    EventManager::instance().BroadCast(EventID::Exit_Lobby);
    WaferModel::DestroyInstance();
    LobbyObjectPool::instance().Clear();
    Scenes::Unload("jiku");
}

} // namespace varno
