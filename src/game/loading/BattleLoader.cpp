/*
 * Builds the world of a match from the models, in steps spread over frames. CreateBattleLoader
 * puts the loader of the mode on one object that outlives the scenes. StartLoad changes the scene,
 * readies the shared state and starts Load, which each derived loader composes from the steps
 * here. Preload holds back incoming messages until AfterLoader has the world ready; that also
 * reports to the server and keeps asking until the match has begun.
 */
#include "game/loading/BattleLoader.h"

#include "battle/item/ItemDataManager.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/projectile/GrenedePath.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/BattleTuning.h"
#include "core/values/GameStage.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"
#include "engine/time/Random.h"
#include "game/clock/JovAsyncClient.h"
#include "game/clock/JovFrameSync.h"
#include "game/commands/BattleRequests.h"
#include "game/commands/JovClientEvent.h"
#include "game/loading/BattlePrefabPreload.h"
#include "game/loading/NewBeeBattleLoader.h"
#include "game/loading/TitanBattleLoader.h"
#include "game/loading/VarnoBattleLoader.h"
#include "game/states/BattleState.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "game/world/JovGameplayFramework.h"
#include "game/world/PlayerSpawning.h"
#include "protocol/JovCrypt.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "ui/window/WaitingPanel.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleLoader, Component) {}

namespace {

constexpr const char* rodi_LocalPlayer_pfb = "Exporter/Common/Character/rodi_localPlayer";
constexpr const char* Remoteplayer_pfb = "Exporter/Common/Character/remoteplayer";

SpawnContext HostToSpawn() {
    const FightPlayerPM& host = *Models().FightPlayerPM();
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(host.uid);
    // Without a record the context keeps its defaults apart from what is set below, and no
    // recorded place is applied.
    SpawnContext ctx = record ? SpawnContextOf(*record) : SpawnContext{};
    ctx.objID = ObjIDInScene(host.uid);
    ctx.rid = host.rid;
    ctx.resPath = rodi_LocalPlayer_pfb;
    ctx.uid = host.uid;
    ctx.entityType = e_ActorType::e_local_player;
    const bool beginsOnTheGround =
        JovUtility::IsTitanMode() || JovUtility::IsNewbieGuid() || JovUtility::IsLocalTestSCene();
    // Who comes back may have left the plane long ago.
    if (record && (beginsOnTheGround || record->gameStatus != 0)) PlaceAsRecorded(ctx, *record);
    return ctx;
}

// The host first: whether another is of his team is settled when that one is spawned.
std::vector<SpawnContext> PlayersToSpawn() {
    std::vector<SpawnContext> players{HostToSpawn()};
    const bool isTitanMode = JovUtility::IsTitanMode();
    for (const auto& [uid, record] : Models().FightScenePM()->remotePlayers) {
        const bool takesPart = isTitanMode ? JovUtility::IsPlayerInGame(uid) : record->playerState != E_PLAYER_ST_DEAD;
        // If the models list the host among the others, this keeps him from being spawned twice.
        if (uid == players.front().uid || !takesPart) continue;
        // This reference holds only until the next emplace_back, which may move the contexts.
        SpawnContext& ctx = players.emplace_back(SpawnContextOf(*record));
        ctx.resPath = Remoteplayer_pfb;
        if (isTitanMode) PlaceAsRecorded(ctx, *record);
    }
    return players;
}

// Those without a place of their own lie where the map has them, a firearm with its ammunition around it.
void SpawnGroundItems(const FightScenePM& scene) {
    ItemDataManager& items = ItemDataManager::instance();
    for (const auto& [uid, record] : scene.spawnItems) {
        items.PutOnGround(*record);
        // It stays null for an item with a pos of its own, so no ammunition is laid around that
        // one.
        const ItemSpawnManager::Ctx* place = record->pos ? nullptr : items.GetSpawnItemCtx(uid);
        if (place && !record->bulletUIds->empty()) {
            items.SpawnBullet(*record->bulletUIds, record->rid, place->pos, place->itemSpawnTrm.Get());
        }
    }
    for (const pb::BulletItemDTO& boxes : scene.spawnBullets->bullets()) {
        const ItemSpawnManager::Ctx* place = items.GetSpawnItemCtx(boxes.firearmuid());
        const std::span uids(boxes.bulletuids().data(), boxes.bulletuids().size());
        // Boxes whose firearm has no place on the map are skipped.
        if (place) items.SpawnBulletRid(uids, boxes.bulletrid(), place->pos, place->itemSpawnTrm.Get());
    }
}

// The first test that holds decides. The tutorial comes first because it can be in titan mode as
// well, and its own loader handles that. The stronghold test must stay before the general one, or
// a match for which both hold would get the plain titan loader.
BattleLoader& AddLoaderOfMode(GameObject& to) {
    if (JovUtility::IsNewbieGuid()) return to.Add<NewBeeBattleLoader>();
    if (JovUtility::IsTitanStrongholdMode()) return to.Add<TitanStrongholdBattleLoader>();
    if (JovUtility::IsTitanMode()) return to.Add<TitanBattleLoader>();
    return to.Add<VarnoBattleLoader>();
}

} // namespace

BattleLoader& BattleLoader::CreateBattleLoader() {
    if (!mLoaderObj) {
        mLoaderObj = &GameObject::Create("BattleLoader");
        mLoaderObj->KeepAcrossScenes();
    }
    // The last loader's routines must stop before the new one is added, or two loads could run
    // side by side on the same object.
    DestroyBattleLoader();
    mCurrentBattleLoader = &AddLoaderOfMode(*mLoaderObj);
    return *mCurrentBattleLoader;
}

void BattleLoader::DestroyBattleLoader() {
    // The static is emptied before the teardown, so a second call finds nothing and returns.
    const Ref<BattleLoader> loader = std::exchange(mCurrentBattleLoader, nullptr);
    if (!loader) return;
    loader->StopRoutines();
    loader->Destroy();
    // Left half way, it would hold back the first message of every match to come.
    if (JovAsyncClient::HasInstance()) JovAsyncClient::instance().SetBlockIncomingMessage(false);
}

// ---- The load

void BattleLoader::StartLoad() {
    LoadScene();
    WaitingPanel::TryClose(WaitingID::EnterLoading);
    SetGameStage(EGameStage::E_GAME_STAGE_LOADING);
    loadProgress.StartCount(100);
    JovFrameSync::CreateInstance();
    JovCrypt::SetSceneUUID(Models().FightScenePM()->sceneUUId);
    Random::Shared() = Random(Time::FrameCount());
    loadProgress.Next(20);
    ReportStep(0);
    // The tuning is set before the first step of Load, so whoever is spawned there meets the
    // values of this match and not those of the last.
    PrepareData();
    StartRoutine(Load());
}

// The models must hold a battleConf before StartLoad is called.
void BattleLoader::PrepareData() {
    const pb::BattleConfDTO& conf = *Models().FightScenePM()->battleConf;
    // The server sends whole numbers: 4500 becomes 4.5.
    const auto fromThousandths = [](int32_t value) { return static_cast<float>(value) / 1000; };
    JovUtility::c_swim_forward_vel = fromThousandths(conf.c_swim_forward_speed());
    JovUtility::c_swim_horizontal_vel = fromThousandths(conf.c_swim_horizontal_speed());
    JovUtility::c_swim_height = fromThousandths(conf.c_swim_height());
    JovUtility::c_jump_impluse = fromThousandths(conf.c_jump_impluse());
    JovUtility::c_sprint_jump_impluse = fromThousandths(conf.c_sprint_jump_impluse());
}

void BattleLoader::Preload() {
    // It comes before the loading, so that no message changes the models between two steps.
    JovAsyncClient::instance().SetBlockIncomingMessage(true);
    BattleSoundClipPreload::instance().Preload();
    BattlePrefabPreload::instance().Preload();
}

// The frame number decides, so being resumed twice within one frame does not end the wait early.
Routine BattleLoader::WaitForTheMap() {
    const int32_t firstFrame = Time::FrameCount();
    while (Time::FrameCount() == firstFrame) co_await NextFrame();
}

// Puts a copy of the prefab into the current scene. A missing one is reported and gives an empty
// Ref: the load goes on without it, and who needs the object must test for it.
Ref<GameObject> BattleLoader::BringIntoTheMap(std::string_view path) {
    if (const Shared<const GameObject> original = ResourceManager::instance().GetPrefab(path))
        return &original->Clone();
    Faults::Report("Resource is not Find!!!: {}", path);
    return {};
}

void BattleLoader::SpawnThrowPaths() {
    for (const auto& [path, type] : {std::pair("Exporter/Common/other/GrenedePath", EParabolaType::Grenade),
                                     std::pair("Exporter/Common/other/GrenedePath2", EParabolaType::TitanShoot)}) {
        if (const Ref<GameObject> preview = BringIntoTheMap(path)) preview->Add<GrenedePath>().SetType(type);
    }
}

Routine BattleLoader::SpawnPlayer() {
    {
        // The block around the event ends its loan before the wait; without it the routine would
        // hold the event for another frame.
        const Lent<JovClientEvent> e = JovClientEvent::New(e_ClientGameplayEvt_SpawnPlayers);
        e->Set(SpawnPlayersArgs::players, PlayersToSpawn());
        JovGameplayFramework::instance().ProcessEvent(*e);
    }
    co_await NextFrame();
}

Routine BattleLoader::SpawnItem() {
    SpawnGroundItems(*Models().FightScenePM());
    co_await NextFrame();
}

// The waits spread the screens over several frames. PackPanel is only created here, not opened,
// and the mode's own screens follow the common ones.
Routine BattleLoader::SpawnBattleUI() {
    OpenScreen(JovUtility::IsTitanMode() ? EScreen::BattleTitanMainPanel : EScreen::BattleMainPanel);
    co_await NextFrame();
    CreateScreen(EScreen::PackPanel);
    co_await NextFrame();
    OpenScreen(EScreen::BattleTopPanel);
    SpawnBattleUIEx();
    co_await NextFrame();
}

void BattleLoader::ReportStep(int32_t step) { EventManager::instance().BroadCast(EventID::EVT_LOADING_STEP, step); }

// ---- Telling the server

void BattleLoader::AfterLoader() {
    // mState must be set by now, since the code from here on uses it without a test.
    JovPlayerManager::instance().UpdatePlayersAoi();
    // For one who comes late it has begun already, and the server will not say so again.
    mState->NoticeSceneStart();
    mbFinishLoad = true;
    JovGameplayFramework::instance().FollowItems();
    // The flag is set and the items are followed before this, so the messages that were held back
    // meet a finished world.
    JovAsyncClient::instance().SetBlockIncomingMessage(false);
    EventManager::instance().BroadCast(EventID::LoadFinished);
    LoadingEnd();
    // The word may be lost with the link, and the server would wait for it for ever, or begin with the others alone.
    subscriptions.Listen(EventID::Battle_Reconnected, this, [this] {
        // The report is left out only when the match has begun and the client is initialized for
        // the game; if either is missing, it goes out again.
        if (!mState->mbSceneStart || !JovAsyncClient::instance().gameInitialized()) LoadingEnd();
    });
    StartRoutine(RequestSceneState());
}

// Asks at once and then every second, and not at all if the match has already begun. The loop
// relies on mbSceneStart being set elsewhere; DestroyBattleLoader stops it too.
Routine BattleLoader::RequestSceneState() {
    while (!mState->mbSceneStart) {
        IsGameStarted();
        co_await RealSeconds(1);
    }
}

} // namespace varno
