/*
 * Checks titan weapons from two sides. For a stranger's titan the tests write shots and weapon
 * changes into the referee's records, tell them, and count what the client replays; for the
 * player's own they press the buttons and look at what is shown, spent or reported to the referee.
 * InTheAir is the common measure, and a launcher's volley counts four. MeetStranger or LandWith
 * must come first, because the other helpers need a titan with its weapons in slots 0 and 1.
 */
#include "InTitan.h"

#include "app/MatchSteps.h"
#include "battle/BattleEvents.h"
#include "battle/item/JovWeaponBaseView.h"
#include "battle/titan/weapon/JovTitanHotWeapon.h"
#include "core/events/EventID.h"
#include "core/events/Subscriptions.h"
#include "engine/particles/LineRenderer.h"
#include "practice/match/Commands.h"
#include "protocol/EThrowerState.h"
#include "protocol/Quantisers.h"
#include "view/input/JoystickContext.h"
#include "view/input/modes/AreaLockInputMode.h"
#include "view/spare/MissileLauncherInputMode.h"
#include "view/spare/WeaponFillHandler.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

namespace varno {
namespace {

struct TitanWeapons : InTitan, Trackable {
    // A thrower with a beam, and a gun that lobs charges.
    void SetUp() override {
        // The rows are changed before InTitan::SetUp, so that the match is already set up with the
        // beam and the lobber.
        sample.content.Change("TFxTitanFirearm", R"([
            {"rid": 72003, "firearmSubType": 1,
             "res": {"pickup": "TitanWeapons/furnace", "muzzleFlash": "Effects/laser", "shootSound": 116}},
            {"rid": 72100, "firearmType": 2, "bulletBeh": 4, "aimModule": {"aimHint": 1, "aimRadius": 4}}])"_json);
        InTitan::SetUp();
    }
    static constexpr int32_t laser = thrower, lobber = 72100;

    static bool BeamIsLit(int32_t slot) {
        return Weapons().GetWeapon(slot)->GetView()->Object().GetBelow<LineRenderer>()->Shown();
    }

    // ---- As the server tells of another person's titan

    static void MeetStranger(int32_t first, int32_t second) {
        LandWith(first, second);
        Play("let a dummy stand 30 ahead \n wait 1 \n put the enemy into a titan \n wait 4");
        Draw(0);
        Play("wait 1");
    }
    static void Draw(int32_t slot) {
        Titan().record->activeWeapon = slot;
        Titans().Tell(Titan(), &Titan().record->activeWeapon);
    }
    // The direction travels as a rotation packed into one 32-bit number. The userParam names the
    // target by uid, and 0 stands for no target.
    static void TellOfShot(int32_t slot, Vec3 direction, int32_t userParam = 0) {
        pb::ShootNotifyDTO notice;
        notice.set_shootdir(compressed_quaternion().QuaternionToI32(LookRotation(direction)));
        notice.set_userparam(userParam);
        Titan().weapons.at(slot).record->shootNotify = notice;
        Titans().Tell(Titan());
    }
    // Steeply upwards, so that shots stay in the air long enough to be counted and hit nobody.
    static inline const Vec3 skywards = Normalize(Vec3(0, 3, 1));

    // ---- As it hears of the player's

    static inline std::vector<int32_t> userParams;
    static void NoteShots() {
        practice::OnCommand<fb::CMD_GENERIC_Shoot>(
            Referee(), fb::CMDType::GENERIC_SHOOT,
            [](practice::Match&, practice::Fighter&, const fb::CMD_GENERIC_Shoot& shot) {
                userParams.push_back(shot.UserParam());
            });
    }
    // The wait lets a whole volley go out. The exchange leaves the list empty, so the next volley
    // is not mixed with this one, though the list is shared by the whole fixture.
    static std::vector<int32_t> ShotsAfterAVolley() {
        Play("wait 2.5");
        return std::exchange(userParams, {});
    }
};

TEST_F(TitanWeapons, AStrangersShotsAreReplayedAndHurtNobodyHere) {
    MeetStranger(gun, launcher);
    static int32_t reports = 0;
    practice::OnCommand(Referee(), fb::CMDType::BULLET_HIT, [](practice::Match&, practice::Fighter&) { ++reports; });
    // The largest int is nobody's uid here; the shot must fly all the same.
    TellOfShot(0, skywards, INT32_MAX);
    Play("wait 0.3");
    EXPECT_EQ(InTheAir(), 1u);
    TellOfShot(0, Host().cachedTrans()->Position() + Up - Weapons().GetCurrentFirePoint());
    Play("wait 2");
    EXPECT_EQ(InTheAir(), 0u);

    // A volley is whole though its reports come late, or never, and name nobody who is known.
    Draw(1);
    // One report must already give the full four missiles, and four reports must not give sixteen.
    // The seven seconds at the end clear the air for the next count.
    for (const int32_t reported : {1, 4}) {
        for (int32_t i = 0; i < reported; ++i) {
            TellOfShot(1, skywards, 987'654);
            Play("wait 0.15");
        }
        Play("wait 1.2");
        EXPECT_EQ(InTheAir(), 4u) << reported;
        Play("wait 7");
    }
    TellOfShot(1, Host().cachedTrans()->Position() - Titan().Position(), Host().entityUid);
    Play("wait until heard \"Battle/explosion\" \n wait 7");
    EXPECT_EQ(reports, 0);
}

TEST_F(TitanWeapons, TheShotsOfATitanThatThisDeviceMovesAreNotShownASecondTime) {
    MeetStranger(gun, launcher);
    // A titan that this device moves has shown its shots when they were fired, so the notice must
    // be dropped.
    Weapons().master().SetSyncState(e_Local_Entity);
    TellOfShot(0, skywards);
    Play("wait 0.3");
    EXPECT_EQ(InTheAir(), 0u);
}

TEST_F(TitanWeapons, AStrangersVolleyEndsWhenHePutsTheLauncherAway) {
    MeetStranger(launcher, gun);
    const GameObject& model = Weapons().GetWeapon(0)->GetView()->Object();
    const Ref<GameObject> hand = model.Parent();
    TellOfShot(0, skywards);
    // Steps of 0.03, up to 1.8 seconds, catch the moment when the first missile is out and three
    // are still to come. The notice sent after the change of weapon must add nothing, so the count
    // stays at one.
    for (int32_t i = 0; i < 60 && InTheAir() == 0; ++i) Play("wait 0.03");
    Draw(1);
    TellOfShot(0, skywards);
    Play("wait 1.5");
    EXPECT_EQ(InTheAir(), 1u);
    EXPECT_NE(Ref<GameObject>(model.Parent()), hand);

    // Nothing is left over for the next time.
    Play("wait 6");
    Draw(0);
    Play("wait 1.5");
    EXPECT_EQ(InTheAir(), 0u);
    TellOfShot(0, skywards);
    Play("wait 1.3");
    EXPECT_EQ(InTheAir(), 4u);
}

TEST_F(TitanWeapons, AStrangersBeamIsLitOnlyWhileTheServerSaysSo) {
    MeetStranger(laser, gun);
    const auto burn = [] {
        // The light hangs on firedAt and not on the notice: set a second ahead, it lights the beam
        // after 0.4 seconds, and after 1.9 seconds the beam is dark again.
        Titan().weapons[0].firedAt = Referee().SecondsRun() + 1;
        Play("wait 0.4");
        EXPECT_TRUE(BeamIsLit(0));
    };
    TellOfShot(0, skywards);
    Play("wait 0.4");
    EXPECT_FALSE(BeamIsLit(0));
    burn();
    Play("wait 1.5");
    EXPECT_FALSE(BeamIsLit(0));
    burn();
    // Only 0.4 seconds of the burn have passed, and the check comes at 0.7, so time alone would
    // not have put the beam out. Losing the driver must.
    Titans().Unseat(Titan());
    Play("wait 0.3");
    EXPECT_FALSE(BeamIsLit(0));
}

TEST_F(TitanWeapons, ALaserBurnsWhileItIsHeldAndALobberShowsItsBowUntilItIsLetGo) {
    LandWith(laser, lobber);
    GetIn();
    Play("let a dummy stand 15 ahead \n wait 1 \n aim at the enemy at a height of 0.5 \n wait 0.3 \n press ShootBtn \n"
         "wait until the player has killed 1");
    EXPECT_TRUE(BeamIsLit(0));
    Play("release \n wait 0.6");
    EXPECT_FALSE(BeamIsLit(0));

    bool isShown = false;
    Subscriptions subscriptions;
    subscriptions.Listen(EventID::HostActor_GrenedePath_Show, this,
                         [&](EParabolaType, float, Vec3, JovBaseBulletData*) { isShown = true; });
    subscriptions.Listen(EventID::HostActor_GrenedePath_Hide, this, [&] { isShown = false; });
    Play("strike 2 \n wait 1.5 \n press ShootBtn \n wait 0.5");
    EXPECT_TRUE(isShown);
    EXPECT_EQ(InTheAir(), 0u);
    Play("release \n wait 0.1");
    EXPECT_FALSE(isShown);
    EXPECT_EQ(InTheAir(), 1u);

    // The titan is destroyed with the button still down. No release comes to hide the bow, so the
    // loss itself has to.
    Play("wait 1 \n press ShootBtn \n wait 0.3 \n hurt the titan by 90000 \n wait 0.5");
    EXPECT_FALSE(isShown);
}

TEST_F(TitanWeapons, AVolleyWithoutATargetEndsLikeAnyOtherAndNoReloadIsLostToIt) {
    LandWith(launcher, gun);
    GetIn();
    const int32_t full = Weapons().GetCurrentWeapon()->GetClip1();
    // The reload key falls 0.1 seconds into the second volley and is refused: two volleys of four
    // leave full - 8 and no reload running. Pressed again after the volley, it must work, and one
    // more volley then leaves full - 4.
    Play("touch ShootBtn \n wait 2.5 \n touch ShootBtn \n wait 0.1 \n strike r \n wait 1");
    EXPECT_EQ(Weapons().GetCurrentWeapon()->GetClip1(), full - 8);
    EXPECT_FALSE(Weapons().GetCurrentWeapon()->IsReloading());
    Play(fmt::format("strike r \n wait until the titan's magazine holds {} \n wait 1 \n touch ShootBtn \n"
                     "wait until the titan's magazine holds {}",
                     full, full - 4));
}

TEST_F(TitanWeapons, TheModesWithoutALockPanelFindTheEnemyAhead) {
    LandWith(launcher, gun);
    GetIn();
    NoteShots();
    // Or the lock panel would fire too.
    EventManager::instance().BroadCast(EventID::BattleLockPanel_Freeze);
    AreaLockInputMode area;
    MissileLauncherInputMode pressed;
    const auto tap = [](WeaponInputMode& mode) {
        mode.SetWeaponSystem(&Weapons());
        mode.Update(0);
        JoystickContext stick;
        for (const EInputState state : {EInputState::Down, EInputState::Up}) {
            stick.state = state;
            mode.OnShootStateChange(stick);
            mode.Update(0);
        }
        return ShotsAfterAVolley();
    };
    Play("let a dummy stand -20 ahead \n wait 1");
    // With the dummy 20 behind, nobody is ahead: the volley still goes out, as four shots with
    // target 0.
    EXPECT_EQ(tap(area), std::vector(4, 0));
    EXPECT_EQ(tap(pressed), std::vector(4, 0));

    Play("let a dummy stand 30 ahead \n wait 1");
    // Enough life to outlast the first mode's volley, so that the second mode finds the same
    // enemy.
    ScriptsEnemy().record->hp = 100'000;
    for (WeaponInputMode* mode : std::array<WeaponInputMode*, 2>{&area, &pressed}) {
        Play("aim at the enemy \n wait 0.3");
        EXPECT_EQ(tap(*mode), std::vector(4, ScriptsEnemy().Uid()));
    }
}

TEST_F(TitanWeapons, AFillHandlerChargesWhatCanBeChargedAndEndsOnlyWhatHasBegun) {
    LandWith(lance, gun);
    GetIn();
    JovBaseHotWeapon& weapon = *Weapons().GetCurrentFirearm();
    WeaponFillHandler fill;
    std::vector<float> ends;
    fill.OnEnd.Add(this, [&] { ends.push_back(fill.FillAmount()); });
    fill.SetWeapon(weapon);
    // Ended before any UpdateLogic, so no charge has begun and OnEnd must stay silent. The list of
    // ends, which holds a single entry later, proves it.
    fill.StartReady();
    fill.End();

    fill.StartReady();
    for (int32_t i = 0; i < 3; ++i) fill.UpdateLogic(0.01f);
    EXPECT_TRUE(weapon.IsWeaponCharging() && !fill.IsReady());
    // After 0.03 seconds the charge had begun but was not ready; 100 seconds overfill it, and the
    // amount must still stop at 1.
    fill.UpdateLogic(100);
    EXPECT_TRUE(fill.IsReady());
    fill.End();
    EXPECT_EQ(ends, std::vector{1.0f});
    EXPECT_FALSE(weapon.IsWeaponCharging());

    fill.SetWeapon(dynamic_cast<JovBaseHotWeapon&>(*Weapons().GetWeapon(1)));
    fill.StartReady();
    EXPECT_FALSE(fill.IsWorking());
}

} // namespace
} // namespace varno
