/*
 * Checks where a grid puts its cells, how large it wishes to be, how it scales to its parent and
 * how many lines it keeps for a long list. A helper makes a fresh grid on a view of the same size,
 * the tests set its rules, and Canvas::UpdateAll lays it out before positions are read. Those are
 * turned into distances from the upper left corner, so the expected numbers can be worked out by
 * hand.
 */
#include "support/Screens.h"
#include "ui/list/UIGrid.h"

#include <gtest/gtest.h>

using namespace varno;

namespace {

class GridTest : public testing::Test, protected TestCanvas {
protected:
    // A grid of 50 x 50 cells on something of this size.
    UIGrid& Grid(Vec2 size, int32_t cells) {
        UIGrid& grid = Add<UIGrid>("grid", size, &Add("view", size).Object());
        grid.SetCellSize({50, 50});
        for (int32_t i = 0; i < cells; ++i) Add("cell", {7, 7}, &grid.Object());
        return grid;
    }
    // What the cells cover, from the grid's upper left corner, y downwards.
    static Area Place(const UIGrid& grid, int32_t cell) {
        const GameObject& object = grid.Object().ChildAt(cell);
        const Vec2 size = object.Get<Rectangle>()->Size() * Vec2(object.LocalScale());
        const Area outer = grid.Rect().Local();
        return {object.LocalPosition().x - outer.x, outer.Top() - object.LocalPosition().y, size.x, size.y};
    }
    static std::vector<Vec2> Corners(const UIGrid& grid) {
        Canvas::UpdateAll();
        std::vector<Vec2> corners;
        for (int32_t i = 0; i < grid.Object().ChildCount(); ++i) {
            const Area place = Place(grid, i);
            corners.emplace_back(place.x, place.y);
        }
        return corners;
    }
    static Vec2 Wish(const UIGrid& grid) {
        return {grid.Wish(Axis::Horizontal).preferred, grid.Wish(Axis::Vertical).preferred};
    }
};

TEST_F(GridTest, CellsFillLineAfterLine) {
    UIGrid& grid = Grid({500, 500}, 5);
    grid.SetSpacing({10, 20});
    grid.SetConstraintCount(3);
    // A step is 50 + 10 = 60 across and 50 + 20 = 70 down. The wish has no gap after the last
    // cell: 3 * 50 + 2 * 10 = 170 by 2 * 50 + 20 = 120.
    EXPECT_EQ(Corners(grid), (std::vector<Vec2>{{0, 0}, {60, 0}, {120, 0}, {0, 70}, {60, 70}}));
    EXPECT_EQ(Wish(grid), Vec2(170, 120));

    grid.SetStartCorner(UIGrid::Corner::LowerRight);
    EXPECT_EQ(Corners(grid), (std::vector<Vec2>{{120, 70}, {60, 70}, {0, 70}, {120, 0}, {60, 0}}));

    grid.SetStartCorner(UIGrid::Corner::UpperLeft);
    grid.SetStartAxis(Axis::Vertical);
    grid.SetConstraintType(UIGrid::EConstraintType::FixedRowCount);
    grid.SetConstraintCount(2);
    grid.SetPadding({1, 2, 3, 4});
    // Five cells in two rows make three columns. Padding is left, right, top, bottom: it moves the
    // first cell to (1, 3) and adds 3 to the width and 7 to the height.
    EXPECT_EQ(Corners(grid), (std::vector<Vec2>{{1, 3}, {1, 73}, {61, 3}, {61, 73}, {121, 3}}));
    EXPECT_EQ(Wish(grid), Vec2(173, 127));

    grid.SetChildAlignment(Alignment::LowerCenter);
    EXPECT_EQ(Corners(grid)[0], Vec2(1 + (500 - 173) / 2.0f, 500 - 4 - 120));
}

TEST_F(GridTest, AnEmptyGridIsOneLineHigh) {
    // Fewer than one column counts as one, so 0 and -5 wish for 50 x 50 like 1.
    for (const int32_t columns : {4, 1, 0, -5}) {
        UIGrid& grid = Grid({500, 500}, 0);
        grid.SetConstraintCount(columns);
        Canvas::UpdateAll();
        EXPECT_EQ(Wish(grid), Vec2(50 * std::max(1, columns), 50));
    }
}

TEST_F(GridTest, ALineIsScaledToFillTheGrid) {
    UIGrid& grid = Grid({400, 100}, 5);
    grid.SetSpacing({10, 10});
    grid.SetPadding({15, 15, 0, 0});
    grid.SetFitParent(true);
    Canvas::UpdateAll();
    // Four cells, three gaps and the padding: 200 + 30 + 30 = 260. The cells keep their size of 50
    // and are scaled, by about 1.54.
    const float scale = 400.0f / 260;
    EXPECT_FLOAT_EQ(grid.FitScale(), scale);
    EXPECT_FLOAT_EQ(Place(grid, 3).Right(), 400 - 15 * scale);
    EXPECT_FLOAT_EQ(Place(grid, 4).y, 60 * scale);
    EXPECT_EQ(grid.Object().ChildAt(0).Get<Rectangle>()->Size(), Vec2(50, 50));

    // Along the other axis.
    grid.SetExtraAxis(Axis::Vertical);
    Canvas::UpdateAll();
    EXPECT_FLOAT_EQ(grid.FitScale(), 100.0f / 110);
}

TEST_F(GridTest, ALongListHasNoMoreLinesThanCanBeSeen) {
    struct {
        float view;
        int32_t count, lines;
        bool capped;
        // Here from is one line height, and to is the height of the lines less the view and one
        // more line: 6 * 100 - 500 - 100 = 0, or 100 - 500 - 100 = -500 for the one line of an
        // empty list.
        float from, to;
    } const cases[] = {
        {500, 100, 6, true, 100, 0}, {50, 100, 3, true, 100, 150},  {500, 7, 6, true, 100, 0},
        {500, 6, 6, false, 100, 0},  {500, 5, 5, false, 100, -100}, {500, 0, 1, false, 100, -500},
    };
    for (const auto& each : cases) {
        UIGrid& grid = Grid({300, each.view}, 0);
        grid.SetCellSize({300, 100});
        grid.SetConstraintCount(1);
        grid.SetUseInfinite(true);
        // The grid has no cells at all, so the count given here has to outlast the layout before
        // the second round.
        grid.PrimaryCalculate(each.count);
        // A layout counts the list too, and not the cells that happen to be there.
        for (int32_t round = 0; round < 2; ++round) {
            EXPECT_EQ(grid.CellCountY(), each.lines) << each.view << ' ' << each.count;
            EXPECT_EQ(grid.NeedModify(), each.capped);
            EXPECT_EQ(grid.TriggerRect().y, each.from);
            EXPECT_EQ(grid.TriggerRect().Top(), each.to);
            Canvas::UpdateAll();
        }
    }
}

} // namespace
