/*
 * Plays weapon input through scripted touches and keys, then looks at the clip, the grenade count
 * or the player's place. The fixture supplies the player and the script commands, and the checks
 * between them depend on the waits.
 */
#include "view/input/InputHandler.h"

#include "battle/BattleEvents.h"
#include "core/events/EventID.h"
#include "view/camera/CameraSystem.h"

#include "support/Armed.h"

namespace varno {
namespace {

using WeaponInput = Armed;

TEST_F(WeaponInput, FiresByItselfOnlyAtALivingEnemy) {
    Draw(rifle);
    const int32_t full = InHand().GetClip1();
    Play("let a dummy stand 7 ahead");
    // Turns the view away from the dummy, so two seconds of automatic fire must not cost a round.
    CameraSystem::instance().InputCamera({-40, 0, 0}, false);
    InputHandler::instance().SetAutoShoot(true);
    Play("wait 2");
    EXPECT_EQ(InHand().GetClip1(), full);

    Play("aim at the enemy at a height of 0.9 \n wait 0.15");
    EXPECT_EQ(InHand().GetClip1(), full) << "it waits a moment";
    Play("wait until the player has killed 1 \n wait 0.5");
    const int32_t left = InHand().GetClip1();
    // By now the enemy is dead, so aiming low, where the body lies, must leave the clip as it is.
    Play("aim at the enemy at a height of 0.1 \n wait 2");
    EXPECT_EQ(InHand().GetClip1(), left);
}

TEST_F(WeaponInput, ThrowsAGrenadeAboveTheViewUnlessItIsCalledOff) {
    Draw(19003, "give the player 19003");
    Subscriptions subscriptions;
    std::optional<Vec3> line;
    subscriptions.Listen(EventID::HostActor_GrenedePath_Show, this,
                         [&](EParabolaType, float, Vec3 velocity, JovBaseBulletData*) { line = velocity; });
    subscriptions.Listen(EventID::HostActor_GrenedePath_Hide, this, [&] { line.reset(); });

    Play("press ShootJoystick/OuterCircle \n wait 0.3");
    ASSERT_TRUE(line);
    // The throw is pitched 20 degrees away from the camera, within a tenth.
    EXPECT_NEAR(DeltaAngle(ToEuler(LookRotation(*line)).x, CameraSystem::instance().EulerAngles().x), 20, 0.1f);
    Play("touch CancelBtn with 2 \n release \n wait 1 \n expect the player has 2 of 19003");
    EXPECT_FALSE(line);

    // The second comes while his arm rests.
    Play("touch ShootJoystick/OuterCircle \n touch ShootJoystick/OuterCircle \n wait 1");
    // Two touches cost one grenade: two were left after the cancelled throw, and one remains.
    Play("expect the player has 1 of 19003");
}

TEST_F(WeaponInput, KeepsWhoFiresLyingDownInHisPlaceForAMoment) {
    Draw(rifle);
    // Pointer 2 keeps firing while w is held, so both inputs act at once.
    Play("touch GrovelBtn \n wait until the player lies \n press ShootBtn with 2 \n mark the place \n hold w for 1.5");
    Play("expect no the player is farther than 0.2 \n release with 2 \n hold w for 3");
    Play("expect the player is farther than 0.5");
}

} // namespace
} // namespace varno
