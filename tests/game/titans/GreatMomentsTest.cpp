// A titan's call and its loss, as its pilot sees them.
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/picture/Camera.h"
#include "hud/map/MapGeometry.h"
#include "view/camera/CameraSystem.h"

#include "support/InArena.h"

#include "varno_protocol_generated.h"

#include <fmt/core.h>

namespace varno {
namespace {

// Adds two measures of what the pilot sees to the arena fixture. IsHidden casts from the watched
// point towards the camera and stops 0.1 short of it, so that something right at the eye does not
// count: with the eye 10 away the ray is 9.9 long. Only layers that obstruct the camera are asked.
struct GreatMoments : InArena {
    static Vec3 Eye() { return CameraSystem::instance().Camera()->Object().Position(); }
    static bool IsHidden(Vec3 seen) {
        constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
        return Physics::CastRay(seen, Eye() - seen, glm::distance(Eye(), seen) - 0.1f, obstacles, false).has_value();
    }
};

TEST_F(GreatMoments, NoWallHidesTheLandingAndHeStandsClearOfTheWreck) {
    Enter();
    // The same match serves every place, so each round has to end with the titan lost before the
    // next can call one.
    for (const auto& [base, place] : {std::pair{'A', 1}, {'A', 4}, {'A', 8}, {'B', 2}, {'B', 6}}) {
        SCOPED_TRACE(fmt::format("{} {}", base, place));
        Play(fmt::format(R"(put the player into base {} {}
                            wait 1
                            fill the titan energy
                            wait 0.5
                            touch TitanRoot/TitanBtn
                            wait until the player drives a titan)",
                         base, place));
        int32_t hidden = 0;
        for (double seconds = 0; seconds < 3; seconds += 0.1) {
            Play("wait 0.1");
            // The bool adds 0 or 1 for each tenth of a second. The point lies 4 above the titan's
            // position, and a single hidden sample fails the place.
            hidden += IsHidden(HisTitan().Position() + Up * 4.0f);
        }
        EXPECT_EQ(hidden, 0);

        Play("wait until touchable CameraBtn \n wait 1");
        // The position is kept before the titan is destroyed, since the distance is measured from
        // where it stood.
        const Vec3 wreck = HisTitan().Position();
        Play("hurt the titan by 90000 \n wait until touchable JumpBtn \n wait 1");
        EXPECT_GT(glm::distance(GroundOf(Host().cachedTrans()->Position()), GroundOf(wreck)), 2.2f);
        Play("expect no \"Your titan answers\" \n wait 6");
    }
}

TEST_F(GreatMoments, WithAWallAtHisBackTheCameraStaysOutOfTheTitan) {
    Enter();
    for (const char* place : {"A 1", "A 4", "B 2"}) {
        SCOPED_TRACE(place);
        // Walking backwards for five seconds brings him up against whatever stands behind him
        // before the titan is called.
        Play(fmt::format("put the player into base {} \n wait 1 \n hold s for 5 \n fill the titan energy", place));
        Play("wait 0.5 \n touch TitanRoot/TitanBtn \n wait 0.6");
        for (double seconds = 0; seconds < 1.5; seconds += 0.1) {
            Play("wait 0.1");
            // Measured from the same raised point as above, through the 1.5 seconds that follow
            // the first 0.6 after the call.
            EXPECT_GT(glm::distance(Eye(), HisTitan().Position() + Up * 4.0f), 7);
        }
        Play("wait until touchable CameraBtn \n wait 1 \n hurt the titan by 90000 \n wait until touchable JumpBtn");
        Play("wait 3");
    }
}

TEST_F(GreatMoments, HeDoesNotStepOffTheRoofOnWhichHisTitanIsLost) {
    Enter();
    CallTheTitan();
    const Vec3 roof = HisTitan().Position() + Up * 15.0f;
    GameObject& house = GameObject::Create("Roof");
    // The box is 1 high and placed by its middle, so half a unit down puts its top exactly at the
    // height of the roof.
    house.SetPosition(roof - Up * 0.5f);
    // From the middle to an edge is 2, less than the 2.2 by which he must stand clear of a wreck
    // on open ground. Keeping that distance here could carry him over the edge.
    house.Add<BoxCollider>().SetSize({4, 1, 4});
    EntityOf(HisTitan().record->uid).entityActivity().SetEntityPosition(roof);
    Play("wait 1 \n hurt the titan by 90000 \n wait until touchable JumpBtn \n wait 1");
    // A fall would show as a difference of about 15.
    EXPECT_NEAR(Host().cachedTrans()->Position().y, roof.y, 1);
}

// As some server may have it.
TEST_F(GreatMoments, WhoDiesInHisTitanOrUnderItIsRebornWithHisWeaponDrawnAndSeesHimself) {
    Enter();
    // The first moment finds him seated with the controls in hand, the second half a second after
    // the call.
    for (const char* moment : {"wait until touchable CameraBtn \n wait 1.5", "wait 0.5"}) {
        SCOPED_TRACE(moment);
        Play("fill the titan energy \n wait 0.5 \n touch TitanRoot/TitanBtn");
        Play(moment);
        // He is declared dead while still seated, and only then taken out of the titan. The client
        // has to cope with that order.
        Referee().SetState(Person(), fb::PlayerState::PLAYER_ST_DEAD);
        Referee().The<practice::Titans>().Unseat(HisTitan());
        Play("wait 2");
        Referee().SetState(Person(), fb::PlayerState::PLAYER_ST_REBORN);
        Play("wait 2 \n wait until the player stands");
        // Being reborn is not enough: the weapon must be in its active state and not merely
        // present.
        const Ref<JovBaseCombatWeapon> weapon = Host().WeaponModule().GetCurrentWeapon();
        ASSERT_TRUE(weapon);
        EXPECT_EQ(weapon->WeaponState(), E_WEAPON_STATE::E_WEAPON_IS_ACTIVE);
        // The camera must have let go of the titan and hang on his own attach point again.
        EXPECT_EQ(CameraSystem::instance().AttachedTarget(), Host().playerController()->cameraAttachRoot);
    }
}

} // namespace
} // namespace varno
