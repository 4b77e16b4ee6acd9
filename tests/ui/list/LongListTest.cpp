/*
 * Scrolls long lists that have far fewer cells than items and checks that the right numbers fill
 * the view. Bind puts the numbers from 0 up into the adapter, so an item's value is also its
 * index; Press, Move and Release then act as a finger, with a frame after each report. Numbers,
 * Way and Gap read the outcome back from the cells and the content's position. Each test runs once
 * for each list, chosen by GetParam in the constructor.
 */
#include "core/objects/Inventory.h"
#include "engine/platform/Input.h"
#include "engine/ui/Text.h"
#include "support/Frames.h"
#include "support/SamplesContent.h"
#include "support/Screens.h"
#include "ui/UIWindowManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/list/UIScrollGrid.h"

#include <gtest/gtest.h>

#include <numeric>

using namespace varno;

namespace {

class NumberCell final : public UICellTemp {
public:
    void SetCell(const ListItem& item) override { Widget<Text>(Slot(0))->SetString(std::to_string(item.Number())); }
};
DESCRIBE(NumberCell, UICellTemp) {}

// The three lists of the window "Lists", on a screen where a unit is a pixel.
class LongListTest : SamplesContent, public testing::TestWithParam<int32_t> {
protected:
    LongListTest() {
        TheScreen().size = {1920, 1080};
        GameObject::Create("UIRoot", &GameObject::Create("Immortal"));
        window = UIWindowManager::instance().CreateWindow("Lists", false);
        adapter = window->Object().Get<GameObjectInventory>()->GetComponent<UIGridAdapter>(GetParam());
        grid = adapter->Object().Get<UIGrid>();
        scroll = adapter->Object().GetAbove<UIScrollGrid>();
        adapter->Initialize<NumberCell>(window);
        vertical = scroll->axis == Axis::Vertical;
    }

    void Bind(int32_t count) {
        std::vector<int32_t> numbers(static_cast<size_t>(count));
        std::iota(numbers.begin(), numbers.end(), 0);
        adapter->Refresh(numbers);
        Frame();
    }

    static void Frame() { Loop::Frame(1.0 / 60); }

    // Moves a finger on the list, so many pixels a frame: onwards, or back when that is below 0.
    void Press() {
        // Corners 0 and 2 lie opposite each other, so half their sum is the middle of the list.
        const std::array<Vec3, 4> corners = scroll->Rect().WorldCorners();
        finger = (corners[0] + corners[2]) / 2.0f;
        Input::ReportPress(1, finger);
        Frame();
    }
    void Move(float onwards) {
        // Onwards means up in a vertical list and to the left in a horizontal one, as the content
        // follows the finger.
        finger += vertical ? Vec2(0, onwards) : Vec2(-onwards, 0);
        Input::ReportMove(1, finger);
        Frame();
    }
    void Release(int32_t frames = 0) {
        Input::ReportRelease(1);
        // Runs one frame even for 0, so that the release is taken in; Release(60) runs 61.
        for (int32_t i = 0; i <= frames; ++i) Frame();
    }
    void Swipe(float onwards, int32_t frames) {
        Press();
        for (int32_t i = 0; i < frames; ++i) Move(onwards);
        Release(60);
    }

    // Repeats the swipe until one of them changes the way by no more than a pixel, so it needs no
    // knowledge of the list's length.
    void SwipeToEnd(float onwards) {
        float before = 0;
        do {
            before = Way();
            Swipe(onwards, 30);
        } while (std::abs(Way() - before) > 1);
    }

    // The numbers in the cells that are shown, in order.
    std::vector<int32_t> Numbers() const {
        std::vector<int32_t> numbers;
        for (int32_t i = 0; i < adapter->CellCount(); ++i) {
            const GameObject& cell = adapter->Item(i)->Object();
            if (cell.Active()) numbers.push_back(std::stoi(cell.GetBelow<Text>()->String()));
        }
        return numbers;
    }
    // How far the list is scrolled, counted from its beginning.
    float Way() const {
        const Vec2 position = scroll->content->AnchoredPosition();
        // Cells are reused, so the content's position tells just the part of the way since the
        // first line shown. With 3 cells a line and 12 as the first number, 12 / 3 = 4 lines have
        // gone by and are added. Without numbers the line counts as 0.
        const int32_t line = Numbers().empty() ? 0 : Numbers().front() / grid->ConstraintCount();
        return vertical ? static_cast<float>(line) * grid->CellOffset().y + position.y
                        : static_cast<float>(line) * grid->CellOffset().x - position.x;
    }
    // How far the cells are from filling the view, as far as there are enough of them.
    float Gap() const {
        const Vec2 size = scroll->content->Size(), view = scroll->viewport->Size();
        const Vec2 position = scroll->content->AnchoredPosition();
        // The space before the first cell; what remains of the missing size is the space after the
        // last. In a view 300 high, content 500 high at position 250 gives -250 before and -200 +
        // 250 = 50 after, so the gap is 50. Content smaller than the view can't fill it, so its
        // shortfall is taken off and any shift from the beginning counts.
        const float before = vertical ? -position.y : position.x;
        const float missing = vertical ? view.y - size.y : view.x - size.x;
        return std::max(before, missing - before - std::max(0.0f, missing));
    }
    // The end is not included and must not be below first: a negative difference would become a
    // huge size.
    static std::vector<int32_t> Range(int32_t first, int32_t end) {
        std::vector<int32_t> numbers(static_cast<size_t>(end - first));
        std::iota(numbers.begin(), numbers.end(), first);
        return numbers;
    }

    Ref<UIWindow> window;
    Ref<UIGridAdapter> adapter;
    Ref<UIGrid> grid;
    Ref<UIScrollGrid> scroll;
    bool vertical = true;
    Vec2 finger{};
};

TEST_P(LongListTest, AHandfulOfCellsFollowsTheFingerThroughTenThousandItems) {
    Bind(10'000);
    Press();
    Move(20); // beyond a tap
    for (const float step : {45.0f, 80.0f, -45.0f, -7.0f, 60.0f, 700.0f}) {
        for (int32_t i = 0; i < 40; ++i) {
            const float before = Way();
            Move(step);
            // Compares just where both ends of the step lie over 100 pixels in, as near the
            // beginning a backward step may be held back.
            if (before > 100 && before + step > 100) EXPECT_NEAR(Way(), before + step, 0.1f);
            EXPECT_LE(Gap(), 0);
        }
    }
    EXPECT_GT(Way(), 3000);
    const float released = Way();
    Release(200);
    EXPECT_GT(Way(), released + 1000) << "it runs on";

    const std::vector<int32_t> numbers = Numbers();
    // The shown numbers follow each other without a hole or a repeat, so no reused cell kept an
    // old item.
    EXPECT_EQ(numbers, Range(numbers.front(), numbers.back() + 1));
    EXPECT_LE(adapter->CellCount(), 40);
}

TEST_P(LongListTest, ItEndsWithItsLastItemAndComesBackToItsFirst) {
    for (const auto type : {UIScrollGrid::MovementType::Elastic, UIScrollGrid::MovementType::Clamped}) {
        scroll->movementType = type;
        // Flipped on each pass, so one movement type runs with inertia and the other without.
        scroll->inertia = !scroll->inertia;
        // Some fit into the cells that there are, some only just or not quite.
        for (const int32_t count : {0, 1, 6, 7, 12, 13, 30, 31, 60}) {
            Bind(count);
            SwipeToEnd(60);
            EXPECT_LT(Gap(), 0.1f) << count;
            // An empty list shows no number, and back() needs one.
            if (count > 0) EXPECT_EQ(Numbers().back(), count - 1);
            SwipeToEnd(-60);
            EXPECT_NEAR(Way(), 0, 0.1f) << count;
        }
    }
}

TEST_P(LongListTest, TheWheelGoesThroughAllOfIt) {
    Bind(10'000);
    const std::array<Vec3, 4> corners = scroll->Rect().WorldCorners();
    Input::ReportMove(Input::Mouse, (corners[0] + corners[2]) / 2.0f);
    for (int32_t i = 0; i < 100; ++i) {
        // Onwards is a negative turn for a vertical list and a positive one for a horizontal list.
        Input::ReportWheel({0, vertical ? -1 : 1});
        Frame();
    }
    EXPECT_NEAR(Way(), 100 * scroll->scrollSensitivity, 1);
}

TEST_P(LongListTest, AShorterListIsPulledBackIntoView) {
    Bind(10'000);
    // The finger alone goes 3 * 30 * 60 = 5400 pixels, which is past the end of 33 items.
    for (int32_t i = 0; i < 3; ++i) Swipe(60, 30);
    Bind(33);
    EXPECT_TRUE(Numbers().empty()) << "it stays where the last one was scrolled to";
    for (int32_t i = 0; i < 10; ++i) Swipe(-60, 30);
    EXPECT_EQ(Numbers().front(), 0);
    EXPECT_NEAR(Way(), 0, 0.1f);
}

TEST_P(LongListTest, ALargerViewShowsMoreOfIt) {
    Bind(10'000);
    scroll->viewport->SetSizeDelta({400, 400});
    Frame();
    Frame();
    EXPECT_LE(Gap(), 0);
    // The smaller surplus of the two directions, so the content has to cover the view both ways.
    EXPECT_GT(std::min(scroll->content->Width() - scroll->viewport->Width(),
                       scroll->content->Height() - scroll->viewport->Height()),
              -0.1f);
}

// A line more or less makes no difference to such a number, so a way that long is never gone line by line.
TEST_P(LongListTest, AViewOrAWayBeyondAllMeasureComesToAnEnd) {
    Bind(100);
    scroll->velocity = vertical ? 1e30f : -1e30f;
    Frame();
    EXPECT_EQ(Numbers().back(), 99);
    // Anchoring the far edge so far out makes the view larger than all 100 items, so every one
    // must have a cell.
    scroll->viewport->SetAnchorMax(vertical ? Vec2(1, 1e30f) : Vec2(1e30f, 1));
    Swipe(60, 5);
    EXPECT_EQ(Numbers(), Range(0, 100));
}

TEST_P(LongListTest, ARewoundListStaysAtItsBeginningThoughTheLastOneWasStillRunning) {
    Bind(1000);
    Press();
    for (int32_t i = 0; i < 20; ++i) Move(40);
    Release();
    // Without speed left over the rest would prove nothing.
    ASSERT_NE(scroll->velocity, 0);
    // Binding alone keeps the place where the last list was; Rewind takes it back to the beginning
    // and ends its run.
    adapter->Rewind();
    Bind(500);
    for (int32_t i = 0; i < 30; ++i) Frame();
    EXPECT_NEAR(Way(), 0, 0.01f);
}

INSTANTIATE_TEST_SUITE_P(Lists, LongListTest, testing::Values(0, 1, 2));

} // namespace
