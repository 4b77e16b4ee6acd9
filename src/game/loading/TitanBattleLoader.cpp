/*
 * Loads titan matches, and stronghold matches as a variant of them. TitanBattleLoader fixes the
 * order in Load: players, titans, items, the rest, then the screens. The stronghold loader keeps
 * that order and fills in hooks: CustomPreload creates its manager, SpawnMisc gives it the points
 * of the map, and SpawnBattleUIEx opens one more panel.
 */
#include "game/loading/TitanBattleLoader.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/pick/TitanSupplies.h"
#include "battle/player/SpawnContext.h"
#include "battle/stronghold/JovStrongholdManager.h"
#include "battle/titan/TitanReactions.h"
#include "battle/vehicle/JovVehicle.h"
#include "core/values/BattleTuning.h"
#include "core/values/GlobalDefine.h"
#include "data/StaticDataManager.h"
#include "engine/object/Objects.h"
#include "engine/platform/Preferences.h"
#include "game/loading/JovLoadingManager.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "game/utility/TitanLesson.h"
#include "game/world/PlayerSpawning.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "ui/Screens.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/ScreenEffectCamera.h"
#include "view/scene/FunctionalPoint.h"
#include "view/scene/SceneContextWrapper.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(TitanBattleLoader, BattleLoader) {}
DESCRIBE(TitanStrongholdBattleLoader, TitanBattleLoader) {}

namespace {

// Each pilot has his own from the start, called down or not.
void SpawnTitansOfPilots() {
    std::vector<SpawnContext> titanList;
    for (const auto& [uid, pilot] : Models().FightScenePM()->remotePlayers) {
        // PlayersToSpawn applies the same test in titan mode, so no titan appears for a pilot who
        // was left out there.
        if (!JovUtility::IsPlayerInGame(uid)) continue;
        if (const std::optional<SpawnContext> titan = SpawnContextOfOwnTitan(*pilot)) titanList.push_back(*titan);
    }
    SpawnVehicles(std::move(titanList));
}

// They lie there from the start, whether the server lists them or not.
void SpawnArenaSupplies() {
    constexpr std::pair<int32_t, int32_t> supplies[] = {
        {90001, TitanEnergyId}, {90002, TitanHpId}, {90003, TitanScoreId}};
    ItemDataManager& items = ItemDataManager::instance();
    for (const auto& [uid, rid] : supplies) {
        // SpawnItem has run by now, so a supply that the server listed is found here and not made
        // a second time.
        if (!items.GetItemEntity(uid)) items.SpawnItem(uid, rid, 1);
    }
}

} // namespace

void TitanBattleLoader::LoadScene() {
    const Row map = StaticDataManager::instance().TryGetMapInfo(Models().FightScenePM()->mapUrl);
    // For a map that the static data do not know, no scene is loaded and SceneLandSize keeps its
    // last value.
    if (!map) return;
    JovLoadingManager::instance().LoadSceneSync(std::string(TextOf(map->SceneName())));
    GlobalDefine::SceneLandSize = Vec2(map->MapWidth(), map->MapHeight());
}

Routine TitanBattleLoader::Load() {
    Preload();
    // The stronghold manager must exist before SpawnOthers, whose SpawnMisc hands it the points.
    CustomPreload();
    ReportStep(1);
    // The shares here are 5 + 20 + 20 + 15 + 10 + 10 = 80, on top of the 20 from StartLoad.
    loadProgress.Next(5);
    co_await WaitForTheMap();

    CameraSystem::instance().CreateBattleCamera();
    BringIntoTheMap("Exporter/Common/SceneDesign/FootstepDatabase_titan");
    co_await SpawnPlayer();
    ReportStep(2);
    loadProgress.Next(20);
    co_await NextFrame();

    ReportStep(3);
    // The pilots were spawned at least a frame earlier, so they come into the world before their
    // titans.
    SpawnTitansOfPilots();
    ReportStep(4);
    loadProgress.Next(20);
    co_await SpawnItem();

    ReportStep(5);
    loadProgress.Next(15);
    SpawnOthers();
    ReportStep(6);
    loadProgress.Next(10);
    co_await SpawnBattleUI();

    ReportStep(7);
    loadProgress.Next(10);
    AfterLoader();
}

void TitanBattleLoader::SpawnOthers() {
    SpawnThrowPaths();
    ScreenEffectCamera::CreateInstance();
    SpawnMisc();
}

void TitanBattleLoader::SpawnBattleUIEx() {
    CreateScreen(EScreen::TitanBattleInfoPanel);
    OpenScreen(EScreen::DamageDisplayPanel);
    const std::string lesson = Preferences::GetString(JovUtility::titanLessonKey);
    // The stored text must equal the id of this very match, so an entry left by an earlier one
    // does not open the guide.
    if (!lesson.empty() && lesson == Models().FightScenePM()->sceneUUId) OpenScreen(EScreen::FirstGuidePanel);
}

void TitanBattleLoader::AfterLoader() {
    // The base lifts the block on messages, so the supplies are laid out before it: a message
    // about one of them then finds it in place.
    SpawnArenaSupplies();
    Funnel::LoadingEnded(true);
    BattleLoader::AfterLoader();
}

// ---- Strongholds

void TitanStrongholdBattleLoader::CustomPreload() { JovStrongholdManager::CreateInstance(); }

void TitanStrongholdBattleLoader::SpawnMisc() {
    for (const Ref<SceneContextWrapper>& context : Objects::FindAll<SceneContextWrapper>()) {
        if (context->m_mode != SceneContextWrapper::EGameMode::E_GAME_MODE_TITAN) continue;
        if (context->m_gameplayMode != SceneContextWrapper::EGameplayMode::E_GAMEPLAY_MODE_STRONGHOLD) continue;
        for (const Ref<FunctionalPoint>& point : context->Object().GetAllBelow<FunctionalPoint>()) {
            if (point->meType != FunctionalPoint::E_TYPE::E_STRONGHOLD) continue;
            JovStrongholdManager::instance().SpawnStrongHoldPoint(*point);
        }
        // The first context that fits both tests is the only one used; without this return, a
        // second would add its points too. If none fits, no stronghold is spawned here.
        return;
    }
}

void TitanStrongholdBattleLoader::SpawnBattleUIEx() {
    OpenScreen(EScreen::StrongholdPanel);
    TitanBattleLoader::SpawnBattleUIEx();
}

} // namespace varno
