/*
 * Carries a match from loading to teardown. OnEnter sets up the systems and starts a loader, and
 * OnUpdate then checks each frame whether the loader has finished and mbSceneStart is set; the
 * first time both hold, it calls BattleStart. OnExit works in stages: systems stop, the world is
 * emptied, the link is closed, and the remaining managers go. Several flags outside this class,
 * such as leaveFight and isBattleState, are put back there too, because the next match reads them
 * again.
 */
#include "game/states/BattleState.h"

#include "battle/EBattleSceneMsgType.h"
#include "battle/actor/JovAvatarPlayerManager.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/house/JovDoorManager.h"
#include "battle/house/JovHouseManager.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/accessory/JovWeaponSightCtrl.h"
#include "battle/player/FakePlayerManager.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/pool/ObjectPool.h"
#include "core/values/BattleTuning.h"
#include "core/values/GameStage.h"
#include "data/UISpriteUtility.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "game/GameHooks.h"
#include "game/clock/JovAsyncClient.h"
#include "game/clock/JovFrameSync.h"
#include "game/clock/JovPhysics.h"
#include "game/commands/JovLocalEventService.h"
#include "game/commands/JovUsercmdGenerator.h"
#include "game/loading/BattleLoader.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/states/GameManager.h"
#include "game/telemetry/UserStatData.h"
#include "game/utility/FightMode.h"
#include "game/world/JovGameplayFramework.h"
#include "net/session/JovReconnection.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "ui/Screens.h"
#include "ui/UIWindowManager.h"
#include "view/camera/CameraSystem.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/effects/DecalManager.h"
#include "view/effects/ScreenEffectCamera.h"
#include "view/input/InputHandler.h"
#include "view/sound/BattleSoundClipPreload.h"
#include "view/sound/CommonUISound.h"
#include "view/sound/footsteps/SurfaceManager.h"

#include "varno_protocol_generated.h"

namespace varno {

namespace {

// Reads the current model directly, so it may be called only while there is a FightScenePM.
fb::SceneState SceneStatus() { return static_cast<fb::SceneState>(Models().FightScenePM()->sceneStatus); }

// Called at the start of a battle royale, but only on the way out of a titan match.
void UnloadBundlesOfFigures() {
    using Group = ResourceGroupInfo_t;
    for (const Group::E_TAG_TYPE tag : {Group::E_EFFECT, Group::E_HERO, Group::E_WEAPON}) {
        ResourceManager::instance().UnloadAssetBundlesByTag(tag);
    }
}

void SweepAssets() {
    ResourceManager::instance().UnloadUnusedAssets();
    // Comes after the unloading, so it looks at what is left.
    ResourceManager::instance().Profile();
}

void EmptyAvatarPool() {
    if (JovAvatarPlayerManager::HasInstance()) JovAvatarPlayerManager::instance().Clear();
}

} // namespace

// ---- The way in

void BattleState::OnEnter() {
    Funnel::LoadingStarted();
    // Cleared here and again on the way out, so that local events from between two matches do not
    // reach this one.
    JovLocalEventService::Clear();
    EmptyAvatarPool();
    // After a lost link the start may come with the whole scene.
    subscriptions.Follow(ProxyModelIndex::FightScenePM_sceneStatus, this, &BattleState::OnSceneStatusUpdate);
    UISpriteUtility::PrepareOnBattleEnter();
    InputHandler::CreateInstance();
    hostListener.Init();
    Hooks<GameHooks>().InitResults();
    // In other modes the optional stays empty, which is why OnUpdate tests it before use.
    if (JovUtility::IsVarnoMode()) damageAreaSystem.emplace().Init();
    signalSystem.Init();
    JovFrameSync::CreateInstance();

    mLoader = &BattleLoader::CreateBattleLoader();
    // Set before StartLoad, so the loader knows its state from its first step.
    mLoader->mState = this;
    OpenScreen(EScreen::LoadingPanel);
    // Values left from an earlier match would spoil this one: a true mbInitBattle would keep
    // BattleStart from being called, and a true mbSceneStart would let it run before the server's
    // word.
    mbInitBattle = mbSceneStart = false;
    mLoader->StartLoad();

    // Switched on again in DropWhatWasKept.
    CommonUISound::instance().SetAudioListenerEnable(false);
    Hooks<GameHooks>().PutTeamAside();
    EventManager::instance().BroadCast(EventID::LevelPanelUnLocked);
    EventManager::instance().BroadCast(EventID::Enter_Battle);
    JovGameplayFramework::instance().isGameEnd = JovGameplayFramework::instance().isDecided = false;
}

void BattleState::OnSceneStatusUpdate() {
    NoticeSceneStart();
    // Written at each change of the status, also for values other than START. Nothing is sent
    // here.
    Log::Info("=======Send E_IS_GAME_STARTED: {}", fb::EnumNameSceneState(SceneStatus()));
}

void BattleState::NoticeSceneStart() {
    // Once START has been seen, further calls return at once, so the stage is set a single time
    // per match.
    if (mbSceneStart || SceneStatus() != fb::SceneState::START) return;
    mbSceneStart = true;
    SetGameStage(EGameStage::E_GAME_STAGE_BATTLE);
}

void BattleState::OnUpdate(float deltaTime) {
    if (damageAreaSystem) damageAreaSystem->Update();
    Hooks<GameHooks>().UpdateResults(deltaTime);
    BattleSignalSystem::UpdateLogic();
    // The three calls above run from the first frame, also while the map loads. This line holds
    // back the start alone: if the loader finishes first and START comes two seconds later, it
    // returns each frame until then. The flag is set before BattleStart, so later frames stop
    // here.
    if (mbInitBattle || !mLoader || !mLoader->mbFinishLoad || !mbSceneStart) return;
    mbInitBattle = true;
    BattleStart();
}

void BattleState::BattleStart() {
    Funnel::BattleStarted();
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::Battle_Start);
    // Someone who comes back into a running match still gets Battle_Start, but not the notice that
    // the match begins.
    if (JovUtility::IsTitanMode() && !JovUtility::s_is_reconnect_to_battle) {
        events.BroadCast(EventID::BattleSceneNotify, EBattleSceneMsgType::BattleStart);
    }
    JovGameplayFramework::instance().ProcessEvent(e_ClientGameplayEvt_InitalGame);

    // Titan matches spawn figures to their end, and keep the bundles until then.
    if (JovUtility::IsVarnoMode()) UnloadBundlesOfFigures();
    // Follows the unloading of the bundles, so the sweep can also take what they leave unused.
    if (JovUtility::IsVarnoMode() || JovUtility::IsTitanMode()) SweepAssets();
    // Stays false during loading, and is set back in DropWhatWasKept.
    ResourceManager::isBattleState = true;
    constexpr int32_t lastLoadingStep = 8;
    if (!JovUtility::IsNewbieGuid()) events.BroadCast(EventID::EVT_LOADING_STEP, lastLoadingStep);
    UserStatData::instance().Begin();
    // Relies on InitFake, which VarnoBattleLoader has called during the load.
    if (JovUtility::IsVarnoMode()) FakePlayerManager::instance().StartFake();
}

// ---- The way out. To ask for a manager that is gone would make a new one, so each is looked for first.

void BattleState::OnExit() {
    StopSystems();
    EmptyTheWorld();
    CloseTheLink();
    DropWhatWasKept();
    // By now the battle's managers are gone, so a listener must not count on them.
    EventManager::instance().BroadCast(EventID::Exit_Battle);
    if (ObjectPool::HasInstance()) ObjectPool::ReleaseAll();
    // In a battle royale BattleStart has already done this.
    if (JovUtility::IsTitanMode()) {
        UnloadBundlesOfFigures();
        SweepAssets();
    }
}

void BattleState::StopSystems() {
    if (CameraSystem::HasInstance()) CameraSystem::instance().Clear();
    BattleLoader::DestroyBattleLoader();
    // From here on a change of the scene status no longer reaches this state while the rest is
    // taken down.
    subscriptions.Clear();
    // Who leaves without a result has had no last report, which would have ended the timed ones.
    if (UserStatData::HasInstance()) UserStatData::instance().CancelCalls();
    InputHandler::DestroyInstance();
    damageAreaSystem.reset();
    signalSystem.Uninit();
    hostListener.UnInit();
    Hooks<GameHooks>().UninitResults();
}

// The handles go before the entities, whose parts still ask for their owner.
void BattleState::EmptyTheWorld() {
    if (JovGameplayFramework::HasInstance()) JovGameplayFramework::instance().Uninit();
    if (UIWindowManager::HasInstance()) UIWindowManager::instance().CloseAllWindow();
    JovFrameSync::DestroyInstance();
    if (JovPlayerManager::HasInstance()) JovPlayerManager::instance().RemoveAllPlayers();
    if (JovEntityManager::HasInstance()) JovEntityManager::instance().RemoveAllEntities();
    if (ItemDataManager::HasInstance()) ItemDataManager::instance().Clear();
    EmptyAvatarPool();
}

void BattleState::CloseTheLink() {
    // Only a match with an id above zero has its link closed here: 17 goes in, while 0 and -1 skip
    // the block. The reconnection is unbound in either case.
    if (JovUtility::s_cur_fight_scene_uid > 0 && JovAsyncClient::HasInstance()) {
        JovAsyncClient& client = JovAsyncClient::instance();
        client.GameUninit();
        client.Close();
        client.CleanupWildSockets();
    }
    if (JovReconnection::HasInstance()) JovReconnection::instance().UnbindAsyncClient();
}

void BattleState::DropWhatWasKept() {
    FakePlayerManager::DestroyInstance();
    JovDoorManager::DestroyInstance();
    JovHouseManager::DestroyInstance();
    JovWeaponSightCtrl::DestroyInstance();
    BattleSoundClipPreload::DestroyInstance();
    BattlePrefabPreload::DestroyInstance();
    JovUsercmdGenerator::DestroyInstance();
    SurfaceManager::DestroyInstance();
    DecalManager::DestroyInstance();
    JovCrosshairCtrl::DestroyInstance();
    ScreenEffectCamera::DestroyInstance();
    ResourceManager::isBattleState = false;
    if (CommonUISound::HasInstance()) CommonUISound::instance().SetAudioListenerEnable(true);
    // Left true, it would make GameManager count the next battle as one being left, and move the
    // player to the lobby after five seconds.
    if (GameManager::HasInstance()) GameManager::instance().leaveFight = false;
    // Left true, the next titan match would be taken for a return and lose its opening notice.
    JovUtility::s_is_reconnect_to_battle = false;
    if (JovPhysics::HasInstance()) JovPhysics::instance().ClearTickableCallbacks();
    JovLocalEventService::Clear();
    UISpriteUtility::CleanOnBattleExit();
}

} // namespace varno
