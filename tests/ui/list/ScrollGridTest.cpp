/*
 * Drags, throws and wheels content through a view of fixed size and checks its position and speed
 * against worked out numbers. Scroll builds the view and its content, pinned at the top left, so y
 * grows and x falls as the list goes on. Input is reported first and takes effect in the frames
 * that are played after it. ScrollbarTest adds a bar that shares the position with the content in
 * both directions.
 */
#include "engine/platform/Input.h"
#include "support/Frames.h"
#include "support/Screens.h"
#include "ui/list/UIScrollGrid.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

// A view of 200 x 200 in the middle of the screen, with content that is longer along one axis.
class ScrollGridTest : public testing::Test, protected TestCanvas {
protected:
    UIScrollGrid& Scroll(Axis axis, float length = 1000) {
        GameObject& view = AddImage("view", {300, 200, 200, 200});
        const bool vertical = axis == Axis::Vertical;
        UIScrollGrid& scroll = view.Add<UIScrollGrid>();
        scroll.content = &Add("content", vertical ? Vec2(200, length) : Vec2(length, 200), &view);
        // With pivot and anchors at the top left, position 0 is the beginning, and the far end
        // lies 1000 - 200 = 800 away for the default length.
        scroll.content->SetPivot({0, 1});
        scroll.content->SetAnchors({0, 1}, {0, 1});
        scroll.content->SetAnchoredPosition({0, 0});
        scroll.axis = axis;
        RunFor(0.1);
        return scroll;
    }
    static Vec2 Position(const UIScrollGrid& scroll) { return scroll.content->AnchoredPosition(); }

    static void Finger(Vec2 at) {
        Input::ReportMove(1, at);
        // The same value as duration and step plays a single frame.
        RunFor(frame, frame);
    }
    static constexpr double frame = 1.0 / 60;
};

TEST_F(ScrollGridTest, BeyondTheEndItFollowsLessAndLessAndComesBack) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical);
    Input::ReportPress(1, {400, 300});
    Finger({400, 300});
    Finger({450, 270}); // the drag begins
    Finger({450, 170});
    // The finger has gone 100 back from where the drag began. 100 * 0.55 / 200 + 1 = 1.275, and (1
    // - 1 / 1.275) * 200 is about 43.1, so the content yields to less than half of the pull.
    const float stretch = (1 - 1 / (100 * 0.55f / 200 + 1)) * 200;
    EXPECT_NEAR(Position(scroll).y, -stretch, 0.01f);
    EXPECT_EQ(Position(scroll).x, 0);
    Finger({450, 370});
    // Reckoned from the start of the drag at 270, not from the stretched place: 370 - 270 = 100.
    EXPECT_NEAR(Position(scroll).y, 100, 0.01f);
    Finger({450, 170});
    Input::ReportRelease(1);
    RunFor(1, frame);
    EXPECT_NEAR(Position(scroll).y, 0, 0.01f);
}

TEST_F(ScrollGridTest, ItRunsOnAndSlowsDown) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical, 100'000);
    scroll.velocity = 1000;
    RunFor(1.0 / 30, 1.0 / 30);
    // After a second 0.135 of the speed is left, so a step of 1/30 second leaves 1000 *
    // 0.135^(1/30) = 935.43. The content then moves with this new speed, not the old one.
    EXPECT_NEAR(scroll.velocity, 935.43f, 0.05f);
    EXPECT_NEAR(Position(scroll).y, 935.43f / 30, 0.05f);
    // Starts at 1 since one step is done; 30 steps make a second, which leaves 135.
    for (int32_t i = 1; i < 30; ++i) RunFor(1.0 / 30, 1.0 / 30);
    EXPECT_NEAR(scroll.velocity, 135, 0.1f);
    RunFor(4, frame);
    // By the formula a little would be left after five seconds, 1000 * 0.135^5 or about 0.04, so a
    // small speed is cut to exactly 0.
    EXPECT_EQ(scroll.velocity, 0);

    // Any touch stops it.
    scroll.velocity = 1000;
    Input::ReportPress(1, {400, 300});
    RunFor(frame, frame);
    EXPECT_EQ(scroll.velocity, 0);
}

TEST_F(ScrollGridTest, TheLastFingerThatBeganToDragLeads) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical);
    // Each drag begins with the first move.
    for (const int32_t finger : {1, 2}) {
        Input::ReportPress(finger, {400, 220});
        RunFor(frame, frame);
        Input::ReportMove(finger, {400, 240});
        RunFor(frame, frame);
    }
    // Finger 1 dragged first and lost the lead to finger 2, so its way moves nothing.
    Finger({400, 380});
    EXPECT_EQ(Position(scroll).y, 0);
    Input::ReportMove(2, {400, 340});
    RunFor(frame, frame);
    EXPECT_NEAR(Position(scroll).y, 100, 0.01f);
    Input::ReportRelease(1);
    Input::ReportMove(2, {400, 360});
    RunFor(frame, frame);
    // The release of finger 1 doesn't end the drag of finger 2: 360 - 240 = 120 from its
    // beginning.
    EXPECT_NEAR(Position(scroll).y, 120, 0.01f);
}

TEST_F(ScrollGridTest, AFrameWithoutTimeLeavesTheSpeedAlone) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical);
    Input::ReportPress(1, {400, 300});
    for (int32_t i = 0; i < 10; ++i) Finger({400, 300.0f + 20.0f * static_cast<float>(i)});
    const float speed = scroll.velocity;
    EXPECT_GT(speed, 500);
    Input::ReportMove(1, {400, 520});
    // The finger moves but no time passes, and a speed worked out as way by time would divide by
    // zero.
    Loop::Frame(0);
    EXPECT_EQ(scroll.velocity, speed);
}

TEST_F(ScrollGridTest, TheWheelTurnsEitherWay) {
    // The larger of the two turns counts, even across the list's axis, and equal turns go to the
    // axis itself. So {3, 1} moves a vertical list by 3 * 10 = 30, while {1, 1} moves it by -10.
    const struct {
        Axis axis;
        Vec2 wheel, move;
    } cases[] = {
        {Axis::Vertical, {3, 1}, {0, 30}},
        {Axis::Vertical, {1, 1}, {0, -10}},
        {Axis::Horizontal, {0, 2}, {-20, 0}},
        {Axis::Horizontal, {1, 1}, {10, 0}},
    };
    for (const auto& each : cases) {
        UIScrollGrid& scroll = Scroll(each.axis);
        // Moves such as -10 go past the beginning, where another type would hold or pull them
        // back.
        scroll.movementType = UIScrollGrid::MovementType::Unrestricted;
        scroll.scrollSensitivity = 10;
        Input::ReportMove(Input::Mouse, {400, 300});
        Input::ReportWheel(each.wheel);
        RunFor(0.1);
        EXPECT_EQ(Position(scroll), each.move);
        // At the ends it can be stopped.
        scroll.movementType = UIScrollGrid::MovementType::Clamped;
        Input::ReportWheel({0, 100});
        RunFor(0.1);
        // A turn of 100 asks for -1000, which stops at 200 - 1000 = -800 along x, and at the
        // beginning along y.
        EXPECT_EQ(Position(scroll), Vec2(each.axis == Axis::Horizontal ? -800 : 0, 0));
        // Gone before the next case, or two views would lie under the pointer.
        scroll.Object().Destroy();
        RunFor(0.1);
    }
}

class ScrollbarTest : public ScrollGridTest {
protected:
    Scrollbar& AddBar(UIScrollGrid& scroll) {
        Scrollbar& bar = Add<Scrollbar>("bar", {20, 200}, &scroll.Object());
        bar.direction = Scrollbar::Direction::BottomToTop;
        scroll.SetScrollbar(&bar);
        RunFor(0.1);
        return bar;
    }
};

TEST_F(ScrollbarTest, ItShowsAndMovesTheContent) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical);
    Scrollbar& bar = AddBar(scroll);
    // 1 is the beginning, as the bar runs from bottom to top; its handle covers 200 / 1000 of it.
    EXPECT_EQ(bar.Value(), 1);
    EXPECT_FLOAT_EQ(bar.Size(), 0.2f);
    bar.SetValue(0.5f);
    EXPECT_NEAR(Position(scroll).y, 400, 0.01f);
    EXPECT_FLOAT_EQ(scroll.NormalizedPosition(), 0.5f);

    // What runs against an end swings beyond it, though the bar can't show that.
    scroll.velocity = 5000;
    float farthest = 0;
    for (int32_t i = 0; i < 60; ++i) {
        RunFor(frame, frame);
        farthest = std::max(farthest, Position(scroll).y);
    }
    EXPECT_GT(farthest, 810);
    EXPECT_NEAR(Position(scroll).y, 800, 0.1f);
    EXPECT_EQ(bar.Value(), 0);
}

TEST_F(ScrollbarTest, ItHidesWhenAllCanBeSeen) {
    UIScrollGrid& scroll = Scroll(Axis::Vertical);
    GameObject& view = AddImage("inner view", {0, 0, 200, 200}, &scroll.Object());
    // The content gets an inner view, so that this one can shrink while the outer object keeps its
    // width and holds the bar.
    scroll.content->Object().SetParent(&view);
    scroll.viewport = view.Get<Rectangle>();
    Scrollbar& bar = AddBar(scroll);
    scroll.SetScrollbarVisibility(UIScrollGrid::ScrollbarVisibility::AutoHideAndExpandViewport);
    scroll.SetScrollbarSpacing(5);
    for (const float height : {1000.0f, 150.0f, 200.0f, 201.0f}) {
        scroll.content->SetHeight(height);
        RunFor(0.2);
        const bool needed = height > 200;
        EXPECT_EQ(bar.Object().Active(), needed);
        // 200 less the bar's 20 and the spacing of 5 leaves 175. Content of exactly 200 needs no
        // bar, 201 does.
        EXPECT_EQ(view.Get<Rectangle>()->Size(), Vec2(needed ? 175 : 200, 200));
    }
    EXPECT_EQ(bar.Object().Position().x + 10, scroll.Object().Position().x + 200);
}

} // namespace
