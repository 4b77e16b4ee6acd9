/*
 * Builds up a battle royale in one long routine: the scene first, then the players, vehicles,
 * screens, items, parcels and the objects of the zones, with the loading bar moved on between
 * them. What it spawns here comes from the current FightScenePM, so that model has to be there
 * before the load begins. The vehicle and parcel steps each end with a wait for the next frame,
 * which spreads the work. AfterLoader closes the sequence and hands over to the base class last.
 */
#include "game/loading/VarnoBattleLoader.h"

#include "battle/house/JovDoorManager.h"
#include "battle/house/JovHouseManager.h"
#include "battle/item/ItemDataManager.h"
#include "battle/player/FakePlayerManager.h"
#include "battle/player/SpawnContext.h"
#include "battle/titan/TitanReactions.h"
#include "battle/zone/JovBombArea.h"
#include "battle/zone/JovDamageArea.h"
#include "core/values/GlobalDefine.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "game/loading/JovLoadingManager.h"
#include "game/utility/FightMode.h"
#include "game/world/JovAirPlane.h"
#include "game/world/JovGameplayFramework.h"
#include "game/world/PlayerSpawning.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Funnel.h"
#include "ui/Screens.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/ScreenEffectCamera.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(VarnoBattleLoader, BattleLoader) {}

namespace {

// A record without a position lands at the origin, and a row without a path gets the default
// prefab. The packed direction is unpacked to a rotation and applied to Forward. The upper limit
// of health is a sum: max_hp 1000 with maxHpAdd 200 gives 1200, while hp is taken as it stands.
SpawnContext buildSpawnCtxForVehicle(const FightVehiclePM& record, const fbs::VehicleInfo& row) {
    constexpr std::string_view vehicle_path_pfb = "Exporter/Common/Vehicles/default_vehicle";
    const std::string_view path = TextOf(row.Path());
    return {.rid = record.rid,
            .resPath = std::string(path.empty() ? vehicle_path_pfb : path),
            .uid = record.uid,
            .spawnPosition = record.pos.value_or(Vec3(0)),
            .spawnViewDir = compressed_quaternion().FromI32ToQuaternion(record.dir) * Forward,
            .hp = record.hp,
            .maxHp = record.max_hp + record.maxHpAdd,
            .entityType = e_ActorType::e_vehicle,
            .entityState = record.vehicleState};
}

void SpawnVehiclesOf(const FightScenePM& scene) {
    std::vector<SpawnContext> vehicleList;
    for (const auto& [uid, record] : scene.vehicles) {
        // The vehicle table is asked first, so an id that is in both tables counts as a vehicle. A
        // kind that neither knows is logged and left out, and the others still spawn.
        if (const Row row = StaticDataManager::instance().getVehicleInfo(record->rid)) {
            vehicleList.push_back(buildSpawnCtxForVehicle(*record, *row));
        } else if (StaticDataManager::instance().TryGetTFTitan(record->rid)) {
            vehicleList.push_back(SpawnContextOfTitan(*record));
        } else {
            Log::Warning("vehicle {} is of the unknown kind {}", uid, record->rid);
        }
    }
    SpawnVehicles(std::move(vehicleList));
}

} // namespace

void VarnoBattleLoader::LoadScene() {
    const bool isTest = JovUtility::IsLocalTestSCene();
    JovLoadingManager::instance().LoadSceneSync(isTest ? "titan_factory" : "varno_town");
    // The land size belongs to the scene loaded above, so the two choices have to change together.
    GlobalDefine::SceneLandSize = Vec2(isTest ? 160 : 3000);
}

Routine VarnoBattleLoader::Load() {
    Preload();
    // Steps 1 to 7 are reported in this routine. BattleState broadcasts step 8 itself when the
    // battle starts.
    ReportStep(1);
    loadProgress.Next(5);
    // What follows is put into the map, so it has to wait for it here.
    co_await WaitForTheMap();

    CameraSystem::instance().CreateBattleCamera();
    BringIntoTheMap("Exporter/Common/SceneDesign/FootstepDatabase");
    co_await SpawnPlayer();
    ReportStep(2);
    co_await SpawnVehicle();

    ReportStep(3);
    loadProgress.Next(10);
    ReportStep(4);
    loadProgress.Next(10);
    co_await SpawnBattleUI();

    OpenScreen(EScreen::TeamNamePanel);
    ReportStep(5);
    loadProgress.Next(15);
    co_await SpawnItem();

    ReportStep(6);
    loadProgress.Next(10);
    co_await SpawnParcel();

    loadProgress.Next(10);
    SpawnThrowPaths();
    JovGameplayFramework::instance().m_damageArea = &GameObject::Create("damageArea").Add<JovDamageArea>();
    GameObject::Create("bombArea").Add<JovBombArea>();
    FakePlayerManager::instance().InitFake();
    ScreenEffectCamera::CreateInstance();
    loadProgress.Next(10);
    JovDoorManager::instance().SyncDoorStatus();
    ReportStep(7);
    loadProgress.Next(10);
    AfterLoader();
}

Routine VarnoBattleLoader::SpawnVehicle() {
    SpawnVehiclesOf(*Models().FightScenePM());
    co_await NextFrame();
}

Routine VarnoBattleLoader::SpawnParcel() {
    for (const auto& [uid, record] : Models().FightScenePM()->spawnParcels) {
        ItemDataManager::instance().PutParcelDown(*record);
    }
    co_await NextFrame();
}

void VarnoBattleLoader::AfterLoader() {
    SpawnAirPlane();
    JovHouseManager::instance().BeginCull();
    Funnel::LoadingEnded(false);
    // Comes last, so that the plane and the house culling are set up before the base class
    // finishes the load.
    BattleLoader::AfterLoader();
}

void VarnoBattleLoader::SpawnAirPlane() {
    // Once the host player has spawned there is no plane, and m_airplane stays as it was. The same
    // holds when the prefab cannot be brought in.
    if (Models().FightScenePM()->isHostPlayerSpawned) return;
    const Ref<GameObject> plane = BringIntoTheMap("exporter/common/sharedprefab/feiji");
    if (!plane) return;
    plane->SetName("airplane");
    JovGameplayFramework::instance().m_airplane = &plane->Add<JovAirPlane>();
}

} // namespace varno
