/*
 * Plays a four-key clip on a rectangle of a test canvas and checks alpha, scale and place as
 * frames run, including a replay and the cases in which playing ends early or at once.
 */
#include "engine/ui/Animation.h"
#include "engine/ui/GroupAlpha.h"
#include "support/Frames.h"
#include "support/Screens.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

class AnimationTest : public testing::Test, protected TestCanvas {
protected:
    AnimationTest() {
        notice.SetAnchoredPosition({10, 20});
        animation.clip = {{.alpha = 0, .scale = 2}, {.at = 1}, {.at = 3}, {.at = 4, .alpha = 0, .move = {0, 40}}};
    }
    // Comes first, as the two members below add components to its object.
    Rectangle& notice = Add("notice", {100, 50});
    GroupAlpha& group = notice.Object().Add<GroupAlpha>();
    Animation& animation = notice.Object().Add<Animation>();
};

TEST_F(AnimationTest, PlaysItsClipOnceAndStaysAtItsEnd) {
    EXPECT_EQ(animation.Length(), 4);
    EXPECT_FALSE(animation.Playing());
    // The second round proves that Play starts from the resting place (10, 20) again and not from
    // (10, 60), where the first one ended.
    for (int32_t time = 0; time < 2; ++time) {
        animation.Play();
        EXPECT_EQ(group.Alpha(), 0);
        EXPECT_EQ(notice.AnchoredPosition(), Vec2(10, 20));
        RunFor(0.5);
        EXPECT_NEAR(group.Alpha(), 0.5f, 1e-4f);
        EXPECT_NEAR(notice.Object().LocalScale().x, 1.5f, 1e-4f);
        RunFor(3);
        EXPECT_NEAR(group.Alpha(), 0.5f, 1e-4f);
        // At 3.5 s the last stretch, from 3 to 4, is half done: 20 + 40 / 2 = 40.
        EXPECT_NEAR(notice.AnchoredPosition().y, 40, 1e-3f);
        EXPECT_TRUE(animation.Playing());
        RunFor(0.5);
        EXPECT_FALSE(animation.Playing());
        EXPECT_EQ(group.Alpha(), 0);
        EXPECT_EQ(notice.AnchoredPosition(), Vec2(10, 60));
    }
}

TEST_F(AnimationTest, EndsWhenItsObjectIsHiddenOrGone) {
    animation.Play();
    notice.Object().SetActive(false);
    EXPECT_FALSE(animation.Playing());
    notice.Object().SetActive(true);
    // An empty clip ends at once, without a frame.
    animation.clip.clear();
    animation.Play();
    EXPECT_FALSE(animation.Playing());
    animation.clip.resize(1);
    animation.Play();
    RunFor(0.1);
    EXPECT_FALSE(animation.Playing());
    notice.Object().Destroy();
    RunFor(0.2);
}

} // namespace
