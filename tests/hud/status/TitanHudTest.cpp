// What the screen shows of the host's titan, also where its data leave nothing to divide by.
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "battle/item/data/JovWeaponData.h"
#include "core/events/EventManager.h"
#include "engine/ui/Image.h"
#include "hud/strongholds/StrongholdFloatCell.h"
#include "view/camera/CameraSystem.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/input/InputHandler.h"

#include "support/InArena.h"
#include "support/SampleData.h"

#include "varno_protocol_generated.h"

namespace varno {
namespace {

// The tests write to the titan's record in the match and have it told, or change the item data
// that client code reads. The gauges are then compared exactly, which works because the chosen
// values give fractions such as a half or a quarter, or nothing at all.
struct TitanHud : InArena {
    static float FillOf(std::string_view path) { return engine::Play::Find(path).Get<Image>()->FillAmount(); }
    // Publishes what a test has written into the titan's record; without it the cockpit keeps the
    // old values.
    static void TellTitan() {
        Referee().The<practice::Titans>().Tell(HisTitan());
        Play("wait 0.2");
    }
};

struct TitanHudWithoutGoals : TitanHud {
    // The changed rules must be in use before the base's SetUp prepares the arena, so the call to
    // it comes last.
    void SetUp() override {
        nlohmann::json rules = sample.content.Rows("TitanFightConfig");
        // Both goals are what a gauge is measured against: the score for the two sides' bars, the
        // energy for the titan's button.
        rules["titanTeamConfig"].update({{"fightScore", 0}, {"titanEnergy", 0}});
        sample.content.Change("TitanFightConfig", rules);
        sample.Use();
        TitanHud::SetUp();
    }
    SampleData sample;
};

TEST_F(TitanHudWithoutGoals, EveryGaugeIsEmpty) {
    Enter();
    for (const char* gauge : {"LeftWidget/FillImage", "RightWidget/FillImage", "TitanRoot/TitanBtn/Fill"}) {
        // A division of 0 by 0 gives NaN, which is not equal to 0, so this comparison would notice
        // it.
        EXPECT_EQ(FillOf(gauge), 0) << gauge;
    }
    CallTheTitan();
    FightVehiclePM& titan = *HisTitan().record;
    // The added health is cleared along with the maximum, since the bar is measured against both
    // together.
    titan.max_hp = titan.maxHpAdd = titan.max_shield = titan.shield = 0;
    TellTitan();
    EXPECT_EQ(FillOf("Cockpit/HpBarImage"), 0);
    EXPECT_EQ(FillOf("Cockpit/EpBarImage"), 0);
}

TEST_F(TitanHud, TheCrosshairIsRedOnAnEnemyAndNowhereElse) {
    Enter();
    // Looks up the current crosshair at each call, so it may be used again after the crosshair has
    // changed.
    const auto isRed = [] { return JovCrosshairCtrl::instance().mCurrentCrosshair->mUp->Color() == Color{1, 0, 0}; };
    Play("let a dummy stand 10 ahead \n wait 1 \n aim at the enemy \n wait 0.5");
    EXPECT_TRUE(isRed());
    // The enemy stays where he is and just the view turns away, so the colour has to follow the
    // aim.
    CameraSystem::instance().InputCamera({-60, 0, 0}, false);
    Play("wait 0.5");
    EXPECT_FALSE(isRed());
}

TEST_F(TitanHud, TheBarsCountWhatChipsAndSuppliesAdd) {
    Enter();
    CallTheTitan();
    FightVehiclePM& titan = *HisTitan().record;
    // With both set to the present health, the bar stands at hp / (hp + hp), which is 0.5. Leaving
    // out the addition would show it full.
    titan.maxHpAdd = titan.max_hp = titan.hp;
    TellTitan();
    EXPECT_EQ(FillOf("Cockpit/HpBarImage"), 0.5f);
    titan.gasAmount /= 4;
    TellTitan();
    EXPECT_EQ(FillOf("Cockpit/OilBarImage"), 0.25f);
}

TEST_F(TitanHud, ALauncherWithoutAFrameOrALockTimeFiresAtOnce) {
    Enter();
    CallTheTitan();
    const Shared<FightVehicleWeaponPM> rack = HisTitan().record->weaponSlot.Get(1);
    // A reference into the shared item data, so the changes below reach the weapon in use without
    // being told.
    JovWeaponData& launcher = *ItemDataManager::instance().GetData<JovWeaponData>(rack->rid);
    // The old rate is kept for the second half of the test, where the frame gets its size back.
    const float rate = std::exchange(launcher.mAimFrameSizeRate, 0);
    launcher.mAimLockTime = launcher.mAimCancelLockTime = 0;
    const int32_t full = rack->curAmmo;
    Play(R"(touch OtherCell
            let a dummy stand 14 ahead
            wait 1.5
            aim at the enemy at a height of 1
            wait 1)");
    // A frame without height holds nobody.
    EXPECT_EQ(rack->curAmmo, full);

    // With the frame restored and both lock times still 0, the enemy is caught within 0.2 seconds
    // and shots must leave the rack soon after, with no time to divide by.
    launcher.mAimFrameSizeRate = rate;
    Play("wait until LockWidget/Frame within 0.2 \n wait 0.5");
    EXPECT_LT(rack->curAmmo, full);
}

TEST_F(TitanHud, ThePilotOfATitanThatFallsInMidReloadFiresAtOnce) {
    Enter();
    CallTheTitan();
    // Some rounds are fired first, so that there is something to reload.
    Play("touch ShootBtn for 0.6 \n touch Cockpit/ReloadBtn/Btn");
    // Without a reload under way the rest would prove nothing, so the test stops here if there is
    // none.
    ASSERT_TRUE(InputHandler::instance().IsReloading(EReload::Titan));
    Play("hurt the titan by 9000 \n wait until touchable JumpBtn");
    EXPECT_FALSE(InputHandler::instance().IsReloading(EReload::Titan));
    Play("wait 0.5 \n touch ShootBtn for 0.5 \n expect the magazine holds less than 30");
}

TEST_F(TitanHud, ArmourOfALevelWithoutAColourIsGrey) {
    Enter();
    const int32_t rid = Person().record->equipmentSlot.Get(static_cast<int32_t>(fb::EquipmentType::BODY))->rid;
    // The levels 0 and 3 are the ends of the range that has colours; -1 and 4 lie just outside it.
    // Outside, the icon is grey at 0.5 and no level is written.
    for (const auto [level, isLit] : {std::pair(-1, false), {0, true}, {3, true}, {4, false}}) {
        ItemDataManager::instance().GetData<JovEquipmentDataBase>(rid)->miLv = level;
        // Changing the data in place tells nobody. Naming the host anew makes the widget read the
        // armour again.
        EventManager::instance().BroadCast(EventID::Battle_SetHostPlayer, Host().entityUid);
        Play(isLit ? "expect EquipWidget/Body/LevelText" : "expect no EquipWidget/Body/LevelText");
        EXPECT_EQ(engine::Play::Find("EquipWidget/Body/Icon").Get<Image>()->Color().r, isLit ? 1 : 0.5f) << level;
    }
}

TEST(StrongholdFloat, FindsTheBorderAlsoAlongAnAxisAndFromTheMiddle) {
    // The border is given as half its size, 400 by 200. The point (-800, 100) is scaled by 400 /
    // 800 to (-400, 50). On an axis one coordinate is 0, and the middle has no direction at all;
    // there the upper edge is expected.
    const std::pair<Vec2, Vec2> cases[] = {
        {{800, 0}, {400, 0}}, {{0, -900}, {0, -200}}, {{-800, 100}, {-400, 50}}, {{0, 0}, {0, 200}}};
    for (const auto& [point, border] : cases) {
        EXPECT_LT(glm::distance(StrongholdFloatCell::OnBorder(point, {400, 200}), border), 0.01f);
    }
}

} // namespace
} // namespace varno
