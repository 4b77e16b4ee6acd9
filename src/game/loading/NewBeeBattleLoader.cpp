/*
 * Loads the tutorial, both on foot and with titans, which IsTitanMode tells apart. StartLoad calls
 * LoadScene and PrepareData, then Load runs the shared steps in its own order and adds titans, the
 * guide panel and the damage area. AfterLoader announces the guide before it hands over to the
 * base.
 */
#include "game/loading/NewBeeBattleLoader.h"

#include "battle/player/SpawnContext.h"
#include "battle/zone/JovDamageArea.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/settings/SettingManager.h"
#include "core/values/BattleTuning.h"
#include "core/values/GlobalDefine.h"
#include "data/Row.h"
#include "data/StaticDataManager.h"
#include "game/loading/JovLoadingManager.h"
#include "game/utility/FightMode.h"
#include "game/world/JovGameplayFramework.h"
#include "game/world/PlayerSpawning.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"
#include "view/camera/CameraSystem.h"
#include "view/effects/ScreenEffectCamera.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(NewBeeBattleLoader, BattleLoader) {}

void NewBeeBattleLoader::LoadScene() {
    JovLoadingManager::instance().LoadSceneSync("jiaoxue");
    GlobalDefine::SceneLandSize = Vec2(238);
}

void NewBeeBattleLoader::PrepareData() {
    // The base version is not called: no battleConf is needed, and the values are taken as they
    // stand, without the division by 1000.
    const Row<fbs::FightConfig> config = StaticDataManager::instance().GetFightSceneConfig();
    const Row pilot = config->PlayerInitData();
    JovUtility::c_jump_impluse = config->ClientJumpImpluse();
    JovUtility::c_sprint_jump_impluse = config->ClientSprintJumpImpluse();
    JovUtility::c_swim_forward_vel = pilot->CSwimForwardSpeed();
    JovUtility::c_swim_horizontal_vel = pilot->CSwimHorizontalSpeed();
    JovUtility::c_swim_height = config->SwimHeight();
}

Routine NewBeeBattleLoader::Load() {
    Preload();
    // The steps of this routine add 5 + 10 + 10 + 15 + 20 + 20 = 80 to the 20 from StartLoad. Who
    // adds a step must take its share from another.
    loadProgress.Next(5);
    co_await WaitForTheMap();

    CameraSystem::instance().CreateBattleCamera();
    BringIntoTheMap("Exporter/Common/SceneDesign/FootstepDatabase");
    co_await SpawnPlayer();

    loadProgress.Next(10);
    if (JovUtility::IsTitanMode()) co_await SpawnTitan();
    loadProgress.Next(10);
    co_await SpawnBattleUI();

    // It comes after SpawnBattleUI because the guide belongs over those screens.
    OpenScreen(EScreen::FirstGuidePanel);
    loadProgress.Next(15);
    co_await SpawnItem();

    loadProgress.Next(20);
    SpawnOthers();
    loadProgress.Next(20);
    AfterLoader();
}

Routine NewBeeBattleLoader::SpawnTitan() {
    std::vector<SpawnContext> titanList;
    for (const auto& [uid, pilot] : Models().FightScenePM()->remotePlayers) {
        const std::optional<SpawnContext> titan = SpawnContextOfOwnTitan(*pilot);
        if (!titan) continue;
        SpawnContext& ctx = titanList.emplace_back(*titan);
        // These changes touch only the copy in the list; the pilot's record in the models keeps
        // its values.
        ctx.maxSpeed = 0;
        ctx.weakPoints.clear();
    }
    co_await NextFrame();
    // The list was filled before the wait, so this frame needs no second look at the models.
    // Without any titan nothing is spawned.
    if (!titanList.empty()) SpawnVehicles(std::move(titanList));
}

void NewBeeBattleLoader::SpawnOthers() {
    ScreenEffectCamera::CreateInstance();
    JovGameplayFramework::instance().m_damageArea = &GameObject::Create("damageArea").Add<JovDamageArea>();
}

void NewBeeBattleLoader::AfterLoader() {
    const bool isTitan = JovUtility::IsTitanMode();
    // Each mode has its own mark, so finishing one guide does not silence the other. The event
    // goes out before the base lifts the block on server messages.
    if (!SettingManager::instance().GetBool(isTitan ? ESettingType::TitanGuideComplete
                                                    : ESettingType::SurviveGuideComplete)) {
        EventManager::instance().BroadCast(isTitan ? EventID::EVT_END_LOADING_TITAN_NEWBIE_GUIDE
                                                   : EventID::EVT_END_LOADING_NEWBIE_GUIDE);
    }
    BattleLoader::AfterLoader();
}

} // namespace varno
