// Where the strongholds are: on the compass, and over the world.
#include "battle/stronghold/JovStrongholdManager.h"
#include "engine/ui/Rectangle.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/BattleStrongholdSignalMark.h"
#include "hud/strongholds/StrongholdFloatCell.h"
#include "view/camera/CameraSystem.h"

#include "support/InArena.h"

namespace varno {
namespace {

// Both tests turn the camera through several directions and compare what the screen shows with
// where the strongholds really are.
struct Strongholds : InArena {
    static void LookTowards(float yaw) {
        CameraSystem& camera = CameraSystem::instance();
        // InputCamera takes a turn and not a direction, so the present angles are subtracted: from
        // a yaw of 60 to one of 200 it is given 140. The pitch returns to 0 in the same way.
        camera.InputCamera(Vec3(0, yaw, 0) - camera.EulerAngles(), false);
        Play("wait 0.4");
    }
};

TEST_F(Strongholds, StandOnTheCompassWhereTheyAre) {
    Enter("for strongholds");
    const GameObject& compass = engine::Play::Find("DirRoolRoot");
    const float width = compass.Get<Rectangle>()->Width();
    for (const float yaw : {0.f, 60.f, 200.f}) {
        LookTowards(yaw);
        size_t index = 0;
        for (const auto& mark : compass.GetAllBelow<BattleStrongholdSignalMark>()) {
            // The marks are taken in the order of the sorted ids, so the index pairs each mark
            // with its stronghold.
            const int32_t uid = JovStrongholdManager::GetSortedIdList().at(index++);
            const Vec3 way = JovStrongholdManager::instance().GetPosition(uid) - CameraSystem::instance().ShowPos();
            // The angle between the view and the stronghold on the ground, with its sign, so that
            // left and right are told apart.
            const float aside = DeltaAngle(CameraSystem::instance().ShowEuler().y, HeadingOf(GroundOf(way)));
            const float shown = compass.PointToLocal(mark->Object().Position()).x;
            // The width of the compass stands for 180 degrees: a stronghold 45 degrees aside is a
            // quarter of the width from the middle. From 90 degrees on the mark has to stay at the
            // edge.
            if (std::abs(aside) < 90)
                EXPECT_NEAR(shown, aside / 180 * width, 4) << uid << " at " << aside;
            else
                EXPECT_GE(std::abs(shown), width / 2 - 1) << uid << " at " << aside;
        }
        // Also makes sure that the loop has met all three marks, as an empty one would pass
        // unnoticed.
        EXPECT_EQ(index, 3);
    }
}

TEST_F(Strongholds, ThatAreOutOfSightCoverNoOthers) {
    Enter("for strongholds");
    for (float yaw = 0; yaw < 360; yaw += 10) {
        LookTowards(yaw);
        const auto cells = engine::Play::Find("StrongholdPanel/Pool").GetAllBelow<StrongholdFloatCell>();
        ASSERT_EQ(cells.size(), 3);
        for (size_t i = 0; i < 3; ++i) {
            // The remainder leads from the last cell back to the first, so the pairs 0-1, 1-2 and
            // 2-0 are all compared.
            const Vec2 apart = cells[i]->Object().LocalPosition() - cells[(i + 1) % 3]->Object().LocalPosition();
            EXPECT_GT(glm::length(apart), 88) << i << " while he looks towards " << yaw;
        }
    }
}

} // namespace
} // namespace varno
