// A titan's call and its loss, as its pilot sees them.
#include "battle/entity/JovAbstractPlayer.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/picture/Camera.h"
#include "hud/map/MapGeometry.h"
#include "view/camera/CameraSystem.h"

#include "support/InArena.h"

#include <fmt/core.h>

namespace varno {
namespace {

struct GreatMoments : InArena {
    static Vec3 Eye() { return CameraSystem::instance().Camera()->Object().Position(); }
    static bool IsHidden(Vec3 seen) {
        constexpr uint32_t obstacles = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
        return Physics::CastRay(seen, Eye() - seen, glm::distance(Eye(), seen) - 0.1f, obstacles, false).has_value();
    }
};

TEST_F(GreatMoments, NoWallHidesTheLandingAndHeStandsClearOfTheWreck) {
    Enter();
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
            hidden += IsHidden(HisTitan().Position() + Up * 4.0f);
        }
        EXPECT_EQ(hidden, 0);

        Play("wait until touchable CameraBtn \n wait 1");
        const Vec3 wreck = HisTitan().Position();
        Play("hurt the titan by 90000 \n wait until touchable JumpBtn \n wait 1");
        EXPECT_GT(glm::distance(GroundOf(Host().cachedTrans()->Position()), GroundOf(wreck)), 2.2f);
        Play("expect no \"Your titan answers\" \n wait 6");
    }
}

TEST_F(GreatMoments, HeDoesNotStepOffTheRoofOnWhichHisTitanIsLost) {
    Enter();
    CallTheTitan();
    const Vec3 roof = HisTitan().Position() + Up * 15.0f;
    GameObject& house = GameObject::Create("Roof");
    house.SetPosition(roof - Up * 0.5f);
    house.Add<BoxCollider>().SetSize({4, 1, 4});
    EntityOf(HisTitan().record->uid).entityActivity().SetEntityPosition(roof);
    Play("wait 1 \n hurt the titan by 90000 \n wait until touchable JumpBtn \n wait 1");
    EXPECT_NEAR(Host().cachedTrans()->Position().y, roof.y, 1);
}

} // namespace
} // namespace varno
