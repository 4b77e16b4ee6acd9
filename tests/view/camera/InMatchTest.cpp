/*
 * Watches the battle camera in a running match: how evenly it follows the player, what is thinned
 * out so that he can be seen, and when a landing titan shakes it. Each test boards the plane and
 * lands, then steers the match by written commands. The results are read from the camera system or
 * from the list of thinned things, often frame by frame, since flicker shows in single frames.
 */
#include "battle/titan/JovSequence.h"
#include "engine/picture/Camera.h"
#include "engine/picture/Thinned.h"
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
    // Measured over 0.2 seconds of a steady run. The assertion after it makes sure that he does
    // run, as the checks below would prove little about somebody standing.
    const float speed = [&] {
        const Vec3 from = place();
        RunFor(0.2, 0.02);
        return glm::distance(place(), from) / 0.2f;
    }();
    ASSERT_GT(speed, 1);
    // Uneven frames on purpose. If player and camera moved by different clocks, the offset would
    // change with the frame's length.
    for (const double frame : {0.016, 0.007, 0.033, 0.011, 0.016, 0.005, 0.025, 0.016}) {
        const Vec3 from = place();
        RunFor(frame, frame);
        EXPECT_LT(glm::distance(offset(), behind), 0.001f);
        EXPECT_NEAR(glm::distance(place(), from) / frame, speed, speed * 0.1f);
    }
}

TEST_F(CameraInMatch, LooksThroughTheCarThatItStandsInSteadily) {
    BoardThePlane();
    Land();
    Play("let vehicle 17001 stand 4 ahead \n wait 1 \n hold w for 1 \n drag 75%,50% by -28%,0 \n wait 0.5");
    const auto shares = [] {
        std::vector<float> all;
        for (const Thinned::Thing& thing : Thinned::things) all.push_back(thing.share);
        return all;
    };
    // Exactly one thing is thinned, to a quarter. Comparing the whole list also catches a second
    // thing or a gap in any frame of the jump.
    ASSERT_EQ(shares(), std::vector{0.25f});
    Play("strike space");
    for (int32_t frame = 0; frame < 30; ++frame) {
        RunFor(0.033, 0.033);
        EXPECT_EQ(shares(), std::vector{0.25f}) << "in frame " << frame << " of his jump";
    }
    Play("touch DriveBtn \n wait 1.5");
    EXPECT_EQ(Thinned::things.size(), 0u) << "his own is seen";
}

TEST_F(CameraInMatch, ShowsTheTitanThatHeComesToAndSeesHimThroughIt) {
    BoardThePlane();
    Land();
    Play("let a titan fall 14 ahead over 3 \n wait 3.3 \n hold w \n wait until touchable DriveBtn");
    EXPECT_EQ(Thinned::things.size(), 0u);
    // On, between its legs and out behind it.
    float least = 1;
    for (int32_t frame = 0; frame < 60; ++frame) {
        RunFor(0.033, 0.033);
        for (const Thinned::Thing& thing : Thinned::things) least = std::min(least, thing.share);
    }
    EXPECT_FLOAT_EQ(least, 0.25f);
}

TEST_F(CameraInMatch, LooksThroughTheTitanThatHeHasLost) {
    BoardThePlane();
    Land();
    Play("put the player into a titan \n wait until the player drives a titan \n wait 3 \n hurt the titan by 20000");
    Play("wait 1");
    EXPECT_EQ(Thinned::things.size(), 1u);
}

TEST_F(CameraInMatch, IsShakenByALandingTitanOnlyForItsOwnPilot) {
    BoardThePlane();
    Land();
    Play("wait 2");
    // Both landings are at the player's own place, so the distance can't explain the difference.
    // The rotation is compared exactly. The case without a shake goes first, since a shake still
    // dying away would spoil it.
    const auto isShaken = [](bool isHis) {
        const Quat before = CameraSystem::instance().CameraTrans()->Rotation();
        JovSequence::TitanArrive(Host().cachedTrans()->Position(), isHis);
        RunFor(0.1, 0.033);
        return CameraSystem::instance().CameraTrans()->Rotation() != before;
    };
    EXPECT_FALSE(isShaken(false));
    EXPECT_TRUE(isShaken(true));
}

} // namespace
