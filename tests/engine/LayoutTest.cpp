/*
 * Builds small trees of interface elements and checks the sizes and places that a layout gives
 * them. LayoutTest adds the elements, runs the layout through Canvas::UpdateAll,
 * Layout::RebuildNow or a whole Loop::Frame, and then reads the rectangles, often through Place.
 * ThreeColumns is a group defined here that writes the hooks it is called through into the shared
 * list calls, so that tests can check the order and number of passes. Meddler runs callbacks from
 * inside a pass instead, to change the tree while it is being laid out.
 */
#include "engine/base/Log.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Content.h"
#include "engine/scene/Templates.h"
#include "engine/ui/FitContent.h"
#include "engine/ui/LayoutElement.h"
#include "engine/ui/LineGroup.h"
#include "engine/ui/Text.h"
#include "support/Screens.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Shared by every ThreeColumns of a test, so two grids write into the same list. The fixture's
// constructor empties it.
std::vector<std::string> calls;

// Cells of one size in rows of three, as a grid of the game would place them.
class ThreeColumns : public LayoutGroup {
public:
    void OnMeasure(Axis axis) override {
        LayoutGroup::OnMeasure(axis);
        calls.push_back(axis == Axis::Horizontal ? "measure widths" : "measure heights");
        // Whole-number division that rounds up: five children give (5 + 2) / 3 = 2 rows, and none
        // give 0.
        const auto rows = static_cast<float>((LaidOut().size() + 2) / 3);
        const float wish = PaddingAlong(axis) + cell * (axis == Axis::Horizontal ? 3 : rows);
        SetWish(axis, {wish, wish, -1});
    }
    void OnPlace(Axis axis) override {
        calls.push_back(axis == Axis::Horizontal ? "place widths" : "place heights");
        for (size_t i = 0; i < LaidOut().size(); ++i) {
            // Child 4 stands in column 4 % 3 = 1 and row 4 / 3 = 1, both counted from zero.
            const size_t index = axis == Axis::Horizontal ? i % 3 : i / 3;
            PlaceChild(*LaidOut()[i], axis, StartOffset(axis, cell * 3) + cell * static_cast<float>(index), cell);
        }
    }
    // SetProperty asks for a new layout when the value differs; setting the same value again asks
    // for none.
    void SetCell(float to) { SetProperty(cell, to); }
    void OnBeforeLayout() override { calls.push_back("before"); }
    void OnAfterLayout() override { calls.push_back("after"); }

private:
    float cell = 10;
};
DESCRIBE(ThreeColumns, LayoutGroup) {}

class LayoutTest : public testing::Test, protected TestCanvas {
protected:
    LayoutTest() { calls.clear(); }

    // From the parent's upper left corner, y downwards.
    static Area Place(const Rectangle& rectangle) {
        const Area own = rectangle.Local(), outer = rectangle.Parent()->Local();
        const Vec2 at = rectangle.Object().LocalPosition();
        // Local areas are measured from the object's own position with y upwards, so the depth is
        // the parent's top minus the child's: tops at 25 and 0 give 25.
        return {at.x + own.x - outer.x, outer.Top() - (at.y + own.Top()), own.width, own.height};
    }
    LayoutElement& Element(const char* name, GameObject& parent, float minimum, float preferred, float flexible = -1) {
        // The size of 5 by 7 is one that no test expects, so a size the group failed to set would
        // show.
        auto& element = Add<LayoutElement>(name, {5, 7}, &parent);
        element.SetMinWidth(minimum);
        element.SetPreferredWidth(preferred);
        element.SetFlexibleWidth(flexible);
        return element;
    }
};

TEST_F(LayoutTest, ALineSharesItsRoomOut) {
    auto& line = Add<HorizontalGroup>("line", {200, 50});
    line.SetPadding({10, 20, 5, 5});
    line.SetSpacing(10);
    line.SetChildAlignment(Alignment::MiddleRight);
    const Rectangle& a = Element("a", line.Object(), 20, 40).Rect();
    const Rectangle& b = Element("b", line.Object(), 20, 60).Rect();
    Element("hidden", line.Object(), 50, 50).Object().SetActive(false);
    Element("ignored", line.Object(), 50, 50).SetIgnoresLayout(true);
    Canvas::UpdateAll();
    // Neither the hidden nor the ignored element takes room or spacing. The elements wish for no
    // height and get 0, so the middle of the room from 5 to 45 is 25.
    EXPECT_EQ(Place(a), (Area{200 - 20 - 60 - 10 - 40, 25, 40, 0}));
    EXPECT_EQ(Place(b), (Area{120, 25, 60, 0}));

    // Half of what they prefer beyond the smallest sizes.
    line.Rect().SetWidth(30 + 10 + 70);
    Canvas::UpdateAll();
    EXPECT_EQ(Place(a).width, 30);
    EXPECT_EQ(Place(b).width, 40);

    // What is left over goes to the flexible ones.
    b.Object().Get<LayoutElement>()->SetFlexibleWidth(2);
    a.Object().Get<LayoutElement>()->SetFlexibleWidth(1);
    // The 30 beyond the preferred 40 and 60 is shared 1 to 2: a becomes 40 + 10 = 50 and b 60 + 20
    // = 80.
    line.Rect().SetWidth(30 + 10 + 100 + 30);
    Canvas::UpdateAll();
    EXPECT_EQ(Place(a).width, 50);
    EXPECT_EQ(Place(b), (Area{70, 25, 80, 0}));

    line.SetSizesWidths(false);
    line.SetSizesHeights(false);
    // Order among siblings decides the places: b now comes first at 10, and a follows at 10 + 80 +
    // 10 = 100.
    a.Object().MoveLast();
    line.SetChildAlignment(Alignment::UpperLeft);
    Canvas::UpdateAll();
    EXPECT_EQ(Place(b), (Area{10, 5, 80, 0}));
    EXPECT_EQ(Place(a), (Area{100, 5, 50, 0}));
    EXPECT_EQ(a.Driven(), uint32_t(DrivenPosition | DrivenAnchors | DrivenSize));
    // Disabling the group gives its children back at once, without a layout in between.
    line.SetEnabled(false);
    EXPECT_EQ(a.Driven(), 0u);
}

TEST_F(LayoutTest, ABubbleGrowsWithItsText) {
    Content::SetText("templates/Bubble.yaml", R"(
components:
  - Rectangle: { size: [120, 0] }
  - VerticalGroup: { padding: [10, 10, 5, 5], stretchesWidths: true }
  - FitContent: { height: Preferred }
children:
  - name: Words
    components:
      - Text: { fontSize: 20 }
)");
    Ref<GameObject> bubble = Templates::Clone("Bubble", {.parent = &root});
    const Rectangle& rectangle = *bubble->Get<Rectangle>();
    Text& words = *bubble->GetBelow<Text>();
    words.SetString("Hi");
    Layout::RebuildNow(*bubble->Get<Rectangle>());
    const float line = rectangle.Height() - 10;
    EXPECT_NEAR(line, 20 * 1.17f, 0.01f);
    // The width of 120 less the padding of 10 on both sides.
    EXPECT_EQ(words.Rect().Width(), 100);
    words.SetString("Long enough to need more than a line");
    // A new string only asks for a layout; until one runs, the bubble keeps the height of a single
    // line.
    EXPECT_EQ(rectangle.Height(), line + 10);
    Layout::RebuildNow(*bubble->Get<Rectangle>());
    EXPECT_GT(rectangle.Height(), 3 * line);

    words.SetString("Hi");
    Loop::Frame(0);
    EXPECT_EQ(rectangle.Height(), line + 10);
}

TEST_F(LayoutTest, AFittedTextFollowsItsNewWidth) {
    Text& words = Add<Text>("words", {700, 0});
    words.SetString("Long enough to need more than a line");
    words.Object().Add<FitContent>().SetHeight(FitContent::Fit::Preferred);
    Loop::Frame(0);
    const float line = words.Rect().Height();
    // The text itself is unchanged, but its preferred height depends on its width, so the new
    // width alone must bring a new height.
    words.Rect().SetWidth(100);
    Loop::Frame(0);
    EXPECT_GT(words.Rect().Height(), 3 * line);
}

TEST_F(LayoutTest, ALineMakesRoomForChildrenThatKeepTheirOwnSizes) {
    auto& list = Add<VerticalGroup>("list", {200, 500});
    // The group now only places its children: box keeps the height set by hand, and words takes
    // its own from FitContent.
    list.SetSizesHeights(false);
    Rectangle& box = Add("box", {100, 30}, &list.Object());
    Text& words = Add<Text>("words", {100, 0}, &list.Object());
    words.Object().Add<FitContent>().SetHeight(FitContent::Fit::Preferred);
    const Rectangle& last = Add("last", {100, 30}, &list.Object());
    Loop::Frame(0);

    words.SetString("two\nlines");
    Loop::Frame(0);
    // The text's height is settled in the same frame as the place of what follows it, so last is
    // not a frame behind.
    EXPECT_NEAR(Place(last).y, 30 + words.PreferredHeight(), 0.01f);
    box.SetHeight(80);
    Loop::Frame(0);
    EXPECT_NEAR(Place(last).y, 80 + words.PreferredHeight(), 0.01f);
}

TEST_F(LayoutTest, TheGamesOwnGroupsMeasureAndPlaceInOrder) {
    auto& grid = Add<ThreeColumns>("grid", {50, 50});
    grid.SetPadding({1, 0, 2, 0});
    std::vector<Rectangle*> cells;
    for (int i = 0; i < 5; ++i) cells.push_back(&Add("cell", {0, 0}, &grid.Object()));
    // Asks for the calls before and after the next layout only; later ones count four calls, not
    // six.
    Layout::CallAround(grid);
    Loop::Frame(0);
    // Widths are placed before heights are measured, so a height can depend on the final width, as
    // that of wrapped text does.
    EXPECT_EQ(calls, (std::vector<std::string>{"before", "measure widths", "place widths", "measure heights",
                                               "place heights", "after"}));
    EXPECT_EQ(Place(*cells[4]), (Area{11, 12, 10, 10}));

    calls.clear();
    grid.SetCell(10);
    Loop::Frame(0);
    EXPECT_TRUE(calls.empty());
    grid.SetCell(12);
    Loop::Frame(0);
    EXPECT_EQ(calls.size(), 4u);
    EXPECT_EQ(Place(*cells[4]), (Area{13, 14, 12, 12}));
    // The last cell moves up to index 3, which is column 0 of row 1, so its left edge is the
    // padding of 1.
    cells[0]->Object().Destroy();
    Canvas::UpdateAll();
    EXPECT_EQ(Place(*cells[4]), (Area{1, 14, 12, 12}));
}

// Does something while a layout is under way.
class Meddler : public UIElement {
public:
    void OnResized() override { onResized(); }
    void OnPlace(Axis) override { onPlace(); }
    Callback<> onResized, onPlace;
};
DESCRIBE(Meddler, UIElement) {}

TEST_F(LayoutTest, TheTreeMayChangeMeanwhile) {
    auto& outer = Add<HorizontalGroup>("outer", {200, 50});
    auto& meddler = Add<Meddler>("meddler", {10, 10}, &outer.Object());
    auto& late = Add<HorizontalGroup>("late", {50, 50}, &outer.Object());
    GameObject& gone = Add("gone", {10, 10}, &late.Object()).Object();
    Canvas::UpdateAll();
    // The group is hidden before its child is destroyed, so its next layout is the first one after
    // the child is gone.
    late.Object().SetActive(false);
    gone.Destroy();
    Loop::Frame(0);

    // A group that is shown between the two axes has not seen its children yet.
    meddler.onPlace = {&meddler, [&] { late.Object().SetActive(true); }};
    // Changes a value so that outer is laid out again and the meddler's onPlace is called.
    outer.SetSpacing(10);
    Canvas::UpdateAll();
    meddler.onPlace = {};
    // Each new size brings a new child.
    meddler.onResized = {&meddler, [&] {
                             for (int32_t i = 0; i < 20; ++i) Add("new", {10, 10}, &outer.Object());
                             Layout::RebuildNow(outer.Rect());
                         }};
    // Without sizing, the group leaves the meddler at the 20 by 20 set below instead of resizing
    // it.
    outer.SetSizesWidths(false);
    outer.SetSizesHeights(false);
    meddler.Rect().SetSize({20, 20});
    Canvas::UpdateAll();
    // The meddler, late and 20 new children: the callback ran once, although it rebuilt the layout
    // from within.
    EXPECT_EQ(outer.Object().ChildCount(), 22);
}

TEST_F(LayoutTest, OnlyTheGroupsAboveAChangeAreLaidOutAgain) {
    auto& outer = Add<VerticalGroup>("outer", {200, 200});
    auto& inner = Add<ThreeColumns>("inner", {0, 0}, &outer.Object());
    auto& text = Add<Text>("text", {0, 0}, &inner.Object());
    // Stands beside outer and writes into the same list, so laying it out again would make eight
    // calls of the four expected below.
    Add<ThreeColumns>("elsewhere", {50, 50});
    Loop::Frame(0);
    Loop::Frame(0);
    calls.clear();
    text.SetString("changed");
    Loop::Frame(0);
    EXPECT_EQ(calls.size(), 4u);
    calls.clear();
    Loop::Frame(0);
    EXPECT_TRUE(calls.empty());
}

} // namespace
