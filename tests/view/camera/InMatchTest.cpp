#include "engine/picture/Camera.h"
#include "engine/picture/LeftOut.h"
#include "view/camera/CameraSystem.h"

#include "support/Frames.h"
#include "support/InMatch.h"

namespace {

using namespace varno;

using CameraInMatch = InMatch;

TEST_F(CameraInMatch, KeepsItsPlaceBehindHimWhateverTheFramesLength) {
    BoardThePlane();
    Land();
    CameraSystem& system = CameraSystem::instance();
    EXPECT_EQ(system.CameraStateType(), ECameraStateType::HumanNormal);
    // With the plane's it would look through the walls next to him.
    EXPECT_FLOAT_EQ(system.Camera()->nearest, 0.2f);

    Play("wait 2 \n press 20%,30% \n move by 0,12% \n wait 1");
    const auto place = [&] { return system.CameraTrans()->Position(); };
    const auto offset = [&] { return place() - system.AttachedTarget()->Position(); };
    const Vec3 behind = offset();
    const float speed = [&] {
        const Vec3 from = place();
        RunFor(0.2, 0.02);
        return glm::distance(place(), from) / 0.2f;
    }();
    ASSERT_GT(speed, 1);
    for (const double frame : {0.016, 0.007, 0.033, 0.011, 0.016, 0.005, 0.025, 0.016}) {
        const Vec3 from = place();
        RunFor(frame, frame);
        EXPECT_LT(glm::distance(offset(), behind), 0.001f);
        EXPECT_NEAR(glm::distance(place(), from) / frame, speed, speed * 0.1f);
    }
}

TEST_F(CameraInMatch, LeavesOutTheCarThatItStandsIn) {
    BoardThePlane();
    Land();
    Play("let vehicle 17001 stand -3 ahead \n strike z \n wait until the player lies \n wait 1");
    EXPECT_EQ(LeftOut::objects.size(), 1u);
    Play("strike z \n wait until the player stands \n let vehicle 17001 stand 4 ahead \n wait 1");
    EXPECT_EQ(LeftOut::objects.size(), 0u);
    Play("hold w for 0.5 \n wait until touchable DriveBtn \n touch DriveBtn \n wait 1");
    EXPECT_EQ(LeftOut::objects.size(), 0u) << "his own is seen";
}

TEST_F(CameraInMatch, ShowsTheTitanThatHeHasComeTo) {
    BoardThePlane();
    Land();
    Play("let a titan fall 14 ahead over 3 \n wait 3.3 \n hold w \n wait until touchable DriveBtn \n let go w");
    Play("drag 60%,50% by -4%,0 \n wait 0.5");
    EXPECT_EQ(LeftOut::objects.size(), 0u);
}

TEST_F(CameraInMatch, LeavesOutTheTitanThatHeHasLost) {
    BoardThePlane();
    Land();
    Play("put the player into a titan \n wait until the player drives a titan \n wait 3 \n hurt the titan by 20000");
    Play("wait 1");
    EXPECT_EQ(LeftOut::objects.size(), 1u);
}

} // namespace
