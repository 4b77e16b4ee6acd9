// A firearm in the player's hands, and in those of others.
#include "battle/weapon/JovBaseHotWeapon.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "engine/net/Network.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/Camera.h"
#include "engine/play/Play.h"
#include "view/camera/CameraSystem.h"
#include "view/crosshair/JovCrosshairCtrl.h"
#include "view/effects/DecalRemover.h"
#include "view/effects/ShotTracer.h"

#include "support/Armed.h"
#include "support/Frames.h"

#include <fmt/core.h>
#include <gmock/gmock.h>

namespace varno {
namespace {

using enum E_WEAPON_SUB_STATE;

// Counts what the weapon events report. Weapon_Shoot comes once for each pellet, so a shotgun adds
// several for one shot, and tests with it divide or multiply by miBulletCount.
struct Firearm : Armed {
    void SetUp() override {
        Armed::SetUp();
        subscriptions.Listen(EventID::Weapon_Shoot, this, [this] { ++pellets; });
        subscriptions.Listen(EventID::Weapon_Reload, this, [this] { ++reloads; });
    }
    // Counts only objects that are shown, since hidden ones may still exist and be found.
    template<class T> static size_t Seen() {
        return static_cast<size_t>(
            std::ranges::count_if(Objects::FindAll<T>(), [](auto& each) { return each->Shown(); }));
    }

    int32_t pellets = 0, reloads = 0;
    // Declared after the counters and therefore destroyed before them, as the listeners write to
    // them.
    Subscriptions subscriptions;
};

TEST_F(Firearm, FiresAtItsRateWithKickTracerAndHoles) {
    Draw(rifle);
    const float pitch = CameraSystem::instance().EulerAngles().x, interval = InHand().GetFireDuration();
    const int32_t full = InHand().GetClip1();
    const Ref<JovCrosshairView> crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair;
    const float resting = crosshair->Scale();

    Play("press ShootBtn");
    // Set back after the press, so that a shot fired during the press does not count towards the
    // measured second: 50 frames of 0.02.
    pellets = 0;
    size_t tracers = 0;
    for (int frame = 0; frame < 50; ++frame) {
        RunFor(0.02, 0.02);
        tracers += Seen<ShotTracer>();
    }
    EXPECT_NEAR(static_cast<float>(pellets), 1 / interval, 0.2f / interval);
    // One may be missing, as the tracer of the last shot need not have been seen yet.
    EXPECT_GE(tracers, static_cast<size_t>(pellets) - 1);
    EXPECT_GT(crosshair->Scale(), resting);

    Play("release \n wait 1 \n expect heard \"Battle/rifle_shot\"");
    // Taken from the magazine and not from pellets, which was set back after the press and may
    // lack the first shot. Holes and kick come from every round.
    const int32_t fired = full - InHand().GetClip1();
    EXPECT_EQ(Seen<DecalRemover>(), static_cast<size_t>(fired));
    EXPECT_EQ(Seen<ShotTracer>(), 0u);
    EXPECT_NEAR(DeltaAngle(CameraSystem::instance().EulerAngles().x, pitch),
                static_cast<float>(fired) * InHand().WeaponAttr().mRecoilY, 0.5f);
    EXPECT_FLOAT_EQ(crosshair->Scale(), resting);
}

// The server lets no weapon fire faster than its rate, and a shot that comes too early costs no round and hurts nobody.
struct FirearmOnAnyPhone : Firearm, testing::WithParamInterface<int32_t> {
    void SetUp() override {
        Firearm::SetUp();
        // Replaces the function that runs a frame, so that everything Play does goes at the rate
        // under test. The network is settled before each frame. GetParam is static, so the lambda
        // needs no capture.
        engine::Play::Frame() = [] {
            Network::Settle();
            Loop::Frame(1.0 / GetParam());
        };
    }
};

INSTANTIATE_TEST_SUITE_P(Pictures, FirearmOnAnyPhone, testing::Values(15, 20, 30, 60),
                         testing::PrintToStringParamName());

TEST_P(FirearmOnAnyPhone, FiresAtItsRateAndEveryShotCounts) {
    Draw(wasp, "give the player 60 of 11002");
    const float interval = InHand().GetFireDuration();
    const int32_t full = InHand().GetClip1();
    pellets = 0;
    // At 15 pictures a second a frame lasts 0.067 seconds, longer than this touch, and the shot
    // must still come, once.
    Play("touch ShootBtn for 0.05 \n wait 0.3");
    EXPECT_EQ(pellets, 1);
    Play(fmt::format("press ShootBtn \n wait {} \n release \n wait 0.5", interval * 20));
    // One shot from the touch and about 20 from as many intervals; a frame's edge may add or take
    // one.
    EXPECT_NEAR(static_cast<float>(pellets), 1 + 20, 1);
    // A shot that the server refused would cost no round, so the magazine would then hold more
    // than this.
    EXPECT_EQ(InHand().GetClip1(), full - pellets);
}

TEST_P(FirearmOnAnyPhone, AnEmptyShotgunFiresNoFasterThanALoadedOne) {
    Draw(shotgun, "give the player 30 of 11001");
    const float interval = InHand().GetFireDuration();
    // The magazine and the 30 shells in reserve, the sum from which the rounds used are worked out
    // at the end.
    const int32_t perShot = InHand().WeaponData()->miBulletCount, loaded = InHand().GetClip1() + 30;
    pellets = 0;
    Play(fmt::format("press ShootBtn \n wait {} \n release \n wait 0.5", interval * 15));
    // Fifteen intervals allow 16 shots, the first one coming at once. The lower limit leaves time
    // for loading.
    EXPECT_LE(pellets, 16 * perShot);
    EXPECT_GE(pellets, 12 * perShot);
    Play("wait 5");
    // Loading only moves shells from the reserve to the magazine, so what both have lost together
    // is the number of shots.
    EXPECT_EQ(pellets / perShot, loaded - InHand().GetClip1() - InHand().GetRestAmmoCount());
}

// No device draws its pictures to the millisecond.
TEST_F(Firearm, FiresEvenlyWhileFramesComeAMomentEarlyOrLate) {
    Draw(rifle);
    Play("press ShootBtn");
    pellets = 0;
    int32_t since = 0, longest = 0;
    for (int frame = 0; frame < 60; ++frame) {
        const int32_t before = pellets;
        // The five offsets add up to zero, so 60 frames last 2 seconds. A shot is due every 0.1
        // seconds, that is every third frame. If early frames delayed a shot to the next one,
        // there would be gaps of three.
        Loop::Frame(0.1 / 3 + std::array{0.0004, -0.0007, 0.0006, -0.0003, 0.0}.at(frame % 5));
        since = pellets > before ? 0 : since + 1;
        longest = std::max(longest, since);
    }
    EXPECT_EQ(pellets, 20);
    EXPECT_EQ(longest, 2);
}

// His breast touches it; the crosshair is beside it, on his enemy.
TEST_F(Firearm, DoesNotFireThroughThePostBeforeItsBarrel) {
    Draw(rifle);
    Play("let a dummy stand 3 ahead \n wait 1 \n aim at the enemy \n wait 0.3");
    GameObject& post = GameObject::Create("Post");
    // The post is 0.1 metres deep, so its near side is 0.37 metres before the muzzle.
    post.SetPosition(Host().playerController()->muzzlePos() + 0.42f * Host().playerController()->Object().Forward());
    post.SetRotation(Host().playerController()->Object().Rotation());
    post.Add<BoxCollider>().SetSize({0.3f, 3, 0.1f});
    Play("touch ShootBtn \n wait 1 \n expect the enemy's health is 100");
    // The same shot without the post must hit, or the first check would also pass with a bad aim.
    post.SetActive(false);
    Play("touch ShootBtn \n wait 1 \n expect the enemy's health is less than 100");
}

TEST_F(Firearm, KicksToOneSideSoOftenAndThenToTheOther) {
    // The count is one for all weapons, and whoever lands draws his own and begins it anew.
    for (const auto& [uid, fighter] : Referee().fighters) {
        while (fighter.IsInTheAir()) Play("wait 1");
    }
    Draw(rifle);
    // With a setting of 3 a run is 4 shots: 0 to 3 kick to one side, 4 to 7 to the other and 8 to
    // 11 to the first again.
    const int32_t run = InHand().WeaponData()->mRecoilDirectionChange + 1;
    for (int32_t shot = 0; shot < 3 * run; ++shot) {
        ASSERT_TRUE(InHand().Shoot({}));
        EXPECT_EQ(Host().PunchAngle.y > 0, shot / run % 2 == 1) << shot;
        // A second shot in the same moment is refused by the fire rate, and must not move the
        // count of the run on.
        EXPECT_FALSE(InHand().Shoot({}));
        Play("wait 0.3");
    }
}

TEST_F(Firearm, ReloadsByItselfWhileThereIsAReserveAndThenStaysSilent) {
    Draw(rifle, "give the player 5 of 11004");
    const int32_t full = InHand().GetClip1();
    // A full magazine cannot be reloaded, even with rounds in reserve.
    EXPECT_FALSE(InHand().Reload());
    Play("press ShootBtn \n wait until the magazine holds 0 \n wait 0.5");
    EXPECT_EQ(InHand().GetCombatWeaponState(), E_RELOAD);
    EXPECT_FALSE(InHand().Shoot({}));
    Play("wait 6");
    // The button stays pressed all the time. The 5 rounds go in with the only reload and are
    // fired, and after that an empty reserve must not raise the event again.
    EXPECT_EQ(reloads, 1);
    EXPECT_EQ(pellets, full + 5);
    EXPECT_FALSE(InHand().HasAmmo());
    EXPECT_FALSE(InHand().Reload());
}

TEST_F(Firearm, LoadsAShotgunShellByShellUntilItIsFullOrFired) {
    Draw(shotgun, "give the player 20 of 11001");
    const int32_t full = InHand().GetClip1(), perShot = InHand().WeaponData()->miBulletCount;
    for (int shot = 0; shot < 4; ++shot) Play("touch ShootBtn \n wait 1");
    ASSERT_EQ(InHand().GetClip1(), full - 4);
    EXPECT_EQ(pellets, 4 * perShot);

    // Stops the loading after the first shell, with three still missing, so that the shot
    // interrupts it.
    Play("strike r \n wait until the magazine holds " + std::to_string(full - 3) + "\n wait 0.1");
    EXPECT_EQ(InHand().GetCombatWeaponState(), E_RELOAD_SINGLY);
    Play("touch ShootBtn for 0.2 \n wait 2");
    EXPECT_EQ(pellets, 5 * perShot);
    EXPECT_EQ(InHand().GetCombatWeaponState(), E_READY);
    // The shot leaves full - 4, or full - 3 if a second shell got in before it. More would mean
    // that loading went on after the shot.
    EXPECT_LT(InHand().GetClip1(), full - 2);

    // So that the server loads on without a pause.
    reloads = 0;
    Play("strike r \n wait 0.1");
    EXPECT_EQ(reloads, 2);
    Play("wait 5");
    EXPECT_EQ(InHand().GetClip1(), full);
    EXPECT_EQ(InHand().GetCombatWeaponState(), E_READY);
}

TEST_F(Firearm, IsLookedThroughExceptWhileItReloadsOrIsChanged) {
    Draw(rifle, "give the player 14005 \n give the player 30 of 11004");
    Draw(shotgun);
    CameraSystem& camera = CameraSystem::instance();
    // Checks that weapon, camera, field of view and crosshair agree at that moment, then returns
    // what the weapon says. The crosshair is hidden exactly while he looks through the scope.
    const auto isScoped = [&] {
        const bool scoped = InHand().IsScope();
        EXPECT_EQ(camera.CameraStateType() == ECameraStateType::HumanScope, scoped);
        EXPECT_EQ(camera.Camera()->fieldOfView < 20, scoped);
        EXPECT_NE(JovCrosshairCtrl::instance().mCurrentCrosshair->Shown(), scoped);
        return scoped;
    };
    ASSERT_EQ(InHand().Magnification(), 4);
    // The shot is needed because a full magazine would refuse the reload that follows.
    Play("touch ScopeBtn \n touch ShootBtn");
    EXPECT_TRUE(isScoped());
    Play("strike r \n wait 1");
    EXPECT_FALSE(isScoped());
    // Nothing is touched here: the scope has to come back by itself after the reload.
    Play("wait 2");
    EXPECT_TRUE(isScoped());
    Play("touch OtherCell \n wait 2");
    EXPECT_FALSE(isScoped());
}

TEST_F(Firearm, OfAnotherIsSeenAndHeard) {
    const JovAbstractPlayer& other = Summon(practice::Stage::Role::Marksman, 15);
    int32_t told = 0;
    size_t tracers = 0;
    subscriptions.Listen(EventID::BattleSoundSource_Shot, this,
                         [&](int32_t uid, float, float) { told += uid == other.entityUid; });
    // Looks after every 0.03 seconds, as a tracer may be gone again by the end of the 6 seconds.
    for (int frame = 0; frame < 200; ++frame) {
        Play("wait 0.03");
        tracers += Seen<ShotTracer>();
    }
    EXPECT_GT(told, 0);
    EXPECT_GT(tracers, 0u);
    // Weapon_Shoot belongs to the player's own weapon; shots of others reach this device's
    // listeners only as a sound source.
    EXPECT_EQ(pellets, 0);
    EXPECT_EQ(other.WeaponModule().GetCurrentWeapon()->WeaponState(), E_WEAPON_STATE::E_WEAPON_IS_CARRIED_BY_PLAYER);
}

} // namespace
} // namespace varno
