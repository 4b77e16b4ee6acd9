// The help with the aim, and what a hit does to the player's eyes.
#include "view/camera/BattleCamera.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/settings/SettingManager.h"
#include "protocol/Quantisers.h"
#include "view/camera/CameraSystem.h"

#include "support/Armed.h"
#include "support/Frames.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

struct AimHelp : Armed {
    static bool Locks() { return CameraSystem::instance().CameraTrans()->Get<BattleCamera>()->HasLockTarget(); }
    // The angle between the view and a point 1.4 above the enemy's position, as positions lie at
    // the feet.
    static float DegreesOff(const JovAbstractPlayer& enemy) {
        const GameObject& eye = *CameraSystem::instance().CameraTrans();
        return Angle(eye.Forward(), enemy.cachedTrans()->Position() + Up * 1.4f - eye.Position());
    }
    // A lock is looked for when a drag ends. So this takes hold, aims at the enemy, drags a little
    // past him and lets go, which leaves the view slightly off.
    static void EndADragBesideHim() {
        CameraSystem& camera = CameraSystem::instance();
        camera.SetIsControlling(true);
        Play("aim at the enemy \n wait 0.3");
        camera.InputCamera(2, 0, 0, false);
        Play("wait 0.3");
        camera.SetIsControlling(false);
    }
    // Finds the dummy by its distance from the player, to within a metre. If several fit, the last
    // one wins.
    static JovAbstractPlayer& Dummy(int metres) {
        Play("let a dummy stand " + std::to_string(metres) + " ahead \n wait 1");
        JovAbstractPlayer* found = nullptr;
        Players().Foreach([&](JovPlayerHandle& each) {
            const float distance =
                glm::distance(each.playerEntity()->cachedTrans()->Position(), Host().cachedTrans()->Position());
            if (std::abs(distance - static_cast<float>(metres)) < 1) found = each.playerEntity().Get();
        });
        return *Ref<JovAbstractPlayer>(found);
    }
    // The place is relative to the player, so Forward is before his eyes whichever way he faces.
    // It is turned into world space and packed as the protocol sends it. The blindness lasts 3000
    // milliseconds.
    static void Flash(Vec3 from) {
        pb::HitDTO hit;
        hit.set_target(Host().entityUid);
        hit.set_damagetype(pb::HIT_TYPE_FLASH_GRENADE);
        hit.set_effecttime(3000);
        hit.set_hitposition(compressed_64bit_postion().VectorToI64(Host().cachedTrans()->PointToWorld(from), 0));
        Referee().scene.hit = hit;
        Referee().news.OfScene(Referee().scene.hit);
        Play("wait 0.2");
    }
};

TEST_F(AimHelp, DrawsTheViewOnToAnEnemyWhoIsNeitherNearNorDead) {
    const JovAbstractPlayer& enemy = Dummy(25);
    // The first try is made unarmed and the same drag is repeated with the rifle, so the weapon
    // alone makes the difference.
    EndADragBesideHim();
    EXPECT_FALSE(Locks()) << "with bare hands";

    Draw(rifle);
    EndADragBesideHim();
    ASSERT_TRUE(Locks());
    // Still well off just after the release: the view is drawn over gradually and doesn't jump.
    EXPECT_GT(DegreesOff(enemy), 1.5f);
    RunFor(0.01, 0.01);
    // A frame without any time must not upset the pull, which has to settle all the same.
    Loop::Frame(0);
    Play("wait 2");
    EXPECT_LT(DegreesOff(enemy), 0.3f);

    while (enemy.playerState() != E_PLAYER_ST_DEAD && InHand().GetClip1() > 0) Play("touch ShootBtn \n wait 1");
    Play("expect the player has killed 1");
    EXPECT_FALSE(Locks());

    // The same drag on an enemy at 6 metres, which is too near, while 25 was far enough.
    Dummy(6);
    EndADragBesideHim();
    Play("wait 0.1");
    EXPECT_FALSE(Locks());
}

TEST_F(AimHelp, EndsWithAFlashInFrontOfThePlayerForAsLongAsThatBlinds) {
    Draw(rifle);
    Dummy(25);
    EndADragBesideHim();
    // Behind his back first, which leaves the lock, then in front, which ends it. A new drag gets
    // none until the blindness is over.
    Flash(Forward * -5.0f);
    EXPECT_TRUE(Locks());
    Flash(Forward * 5.0f);
    EXPECT_FALSE(Locks());
    EndADragBesideHim();
    EXPECT_FALSE(Locks());
    Play("wait 3");
    EndADragBesideHim();
    EXPECT_TRUE(Locks());
}

} // namespace
} // namespace varno
