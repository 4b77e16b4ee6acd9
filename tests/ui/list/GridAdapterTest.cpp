/*
 * Checks how a grid adapter binds lists to cells: it makes cells from the grid's template, shows
 * one for an item, recycles those left over and, for long lists, moves a few cells along line by
 * line. The logging cell writes its place and what it was told into a shared list, "0+" for shown,
 * "07" for bound to 7 and "0-" for recycled, so the tests can compare whole sequences. Lists come
 * straight through Refresh or from a bus event through a container.
 */
#include "engine/base/Faults.h"
#include "support/Screens.h"
#include "ui/UIWindow.h"
#include "ui/list/UIGridContainer.h"

#include <gmock/gmock.h>

using namespace varno;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct Pilot final : TemplateForCell {
    explicit Pilot(int32_t id) { SetUniqueID(id); }
};

std::vector<std::string> calls;

// Writes down what it is told.
class LoggingCell final : public UICellTemp {
public:
    void SetActive(bool isActive) override {
        UICellTemp::SetActive(isActive);
        if (isActive) Log("+");
    }
    void SetCell(const ListItem& item) override {
        if (const Shared<Pilot> pilot = item.Record<Pilot>())
            Log(std::to_string(pilot->GetUniqueID()));
        else
            Log(std::holds_alternative<int32_t>(item) ? std::to_string(item.Number()) : item.Text());
    }
    void OnRecycle() override { Log("-"); }

    static inline bool canWork = true;
    // Runs once, at the next entry written, and is emptied before it runs so that it may set its
    // successor.
    static inline std::function<void()> meanwhile;

protected:
    bool Init() override { return canWork && UICellTemp::Init(); }

private:
    // The template is the first child.
    void Log(const std::string& what) const {
        // With the template at index 0, the first cell is 1 - 1 = 0.
        calls.push_back(std::to_string(Object().SiblingIndex() - 1) + what);
        if (meanwhile) std::exchange(meanwhile, {})();
    }
};
DESCRIBE(LoggingCell, UICellTemp) {}

class GridAdapterTest : public testing::Test, protected TestCanvas {
protected:
    GridAdapterTest() {
        grid.dynamicCell = &Add("cell", {50, 50}, &grid.Object()).Object();
        grid.dynamicCell->SetActive(false);
    }

    template<class List> std::vector<std::string> Refresh(const List& list) {
        calls.clear();
        adapter.Refresh(list);
        return calls;
    }

    const Ref<UIWindow> window = &root.Add<UIWindow>();
    GameObject& view = Add("view", {50, 500}).Object();
    UIGrid& grid = Add<UIGrid>("grid", {50, 50}, &view);
    UIGridAdapter& adapter = grid.Object().Add<UIGridAdapter>();
};

TEST_F(GridAdapterTest, EachItemHasACell) {
    adapter.Refresh(); // nothing yet
    EXPECT_FALSE(adapter.MoveNext());
    adapter.Initialize<LoggingCell>(window, 5);
    EXPECT_EQ(adapter.CellCount(), 5);

    const auto numbers = MakeShared<std::vector<int32_t>>(std::vector{7, 8, 9});
    EXPECT_THAT(Refresh(numbers), ElementsAre("0+", "07", "1+", "18", "2+", "29", "3-", "4-"));
    // The list is shared.
    numbers->pop_back();
    numbers->front() = 6;
    calls.clear();
    // Without an argument it binds the same list again, now 6 and 8. The third cell has lost its
    // item and is recycled along with the spare ones.
    adapter.Refresh();
    EXPECT_THAT(calls, ElementsAre("0+", "06", "1+", "18", "2-", "3-", "4-"));
    // An empty pointer is no empty list: the two items stay bound.
    adapter.Refresh(Shared<std::vector<int32_t>>());
    EXPECT_EQ(adapter.Count(), 2);

    EXPECT_THAT(Refresh(std::vector<std::string>(7, "x")), testing::Contains("6x"));
    EXPECT_EQ(adapter.CellCount(), 7);
    EXPECT_THAT(Refresh(std::vector<ListItem>()), ElementsAre("0-", "1-", "2-", "3-", "4-", "5-", "6-"));
}

TEST_F(GridAdapterTest, ACellMayBindAnotherList) {
    adapter.Initialize<LoggingCell>(window);
    LoggingCell::meanwhile = [&] { adapter.Refresh(std::vector<int32_t>()); };
    // "0+" triggers the inner Refresh, which recycles both cells. The outer one must then stop, or
    // it would go on to write "01" into a cell no longer in use.
    EXPECT_THAT(Refresh(std::vector{1, 2}), ElementsAre("0+", "0-", "1-")) << "as soon as it is shown";
    // The first entry, "0+", sets the next hook, and the second, "01", rebinds. The three new
    // items are shown from the start, and the old 2 does not appear.
    LoggingCell::meanwhile = [&] { LoggingCell::meanwhile = [&] { adapter.Refresh(std::vector{4, 5, 6}); }; };
    EXPECT_THAT(Refresh(std::vector{1, 2}), ElementsAre("0+", "01", "0+", "04", "1+", "15", "2+", "26"));
}

TEST_F(GridAdapterTest, CellsAreFoundByTheirPlace) {
    adapter.Initialize<LoggingCell>(window, 3);
    adapter.Refresh(std::vector{1, 2});
    EXPECT_EQ(adapter.GetChildByIndex(1), adapter.Item(1));
    // Cell 2 exists but has no item, so it is not found by index, while Item(2) does return it.
    // Item throws past the last cell.
    for (const int32_t index : {-1, 2, 3}) EXPECT_FALSE(adapter.GetChildByIndex(index)) << index;
    EXPECT_EQ(adapter.GetIndex(adapter.Item(2)), 2);
    EXPECT_EQ(adapter.GetIndex(&Add<LoggingCell>("other", {1, 1})), -1);
    EXPECT_THROW(adapter.Item(3), GameError);
}

TEST_F(GridAdapterTest, ACellThatCannotWorkLeavesNothingBehind) {
    Faults::Expect("Initialize Failed!!!   LoggingCell");
    adapter.Initialize<LoggingCell>(window);
    LoggingCell::canWork = false;
    adapter.Refresh(std::vector{1, 2});
    EXPECT_EQ(adapter.CellCount(), 0);
    // The objects of failed cells are destroyed by now, which leaves the template as the one
    // child.
    Objects::DestroyDoomed();
    EXPECT_EQ(grid.Object().ChildCount(), 1);

    LoggingCell::canWork = true;
    // Takes over from the class named in Initialize: it adds and initialises the cell itself and
    // returns it.
    adapter.OnInitCell = [&](GameObject& object) {
        object.Add<LoggingCell>().Initialize(window);
        return Ref<UICell>(object.Get<UICell>());
    };
    EXPECT_THAT(Refresh(std::vector{1, 2}), ElementsAre("0+", "01", "1+", "12"));
}

TEST_F(GridAdapterTest, ToldOfNoClassItTakesTheCellsAsTheyAre) {
    grid.dynamicCell->Add<LoggingCell>();
    static_cast<UIComponent&>(adapter).Initialize(window);
    EXPECT_THAT(Refresh(std::vector{7}), ElementsAre("0+", "07"));
}

TEST_F(GridAdapterTest, ALongListIsShownLineByLine) {
    grid.SetUseInfinite(true);
    grid.SetConstraintCount(1);
    grid.SetCellSize({50, 100});
    adapter.Initialize<LoggingCell>(window);
    std::vector<int32_t> numbers(100);
    adapter.Refresh(numbers);
    // 500 / 100 = 5 lines are in view, and one more cell makes 6.
    EXPECT_EQ(adapter.CellCount(), 6);
    EXPECT_FALSE(adapter.MovePre());
    int32_t moves = 0;
    while (adapter.MoveNext()) {
        ++moves;
        Canvas::UpdateAll();
    }
    // The first line goes from 0 to 95, so that the last items, 95 to 99, fill 5 of the 6 cells.
    EXPECT_EQ(moves, 95);
    EXPECT_EQ(adapter.GetInfiniteCount(), 5);

    // A shorter list is shown from the same line on, where it may have ended long before.
    numbers.resize(50);
    EXPECT_THAT(Refresh(numbers), ElementsAre("0-", "1-", "2-", "3-", "4-", "5-"));
    EXPECT_EQ(adapter.GetInfiniteCount(), 0);
    // 95 - 46 = 49, where the last of the 50 items is the one left to show.
    for (int32_t i = 0; i < 46; ++i) EXPECT_TRUE(adapter.MovePre());
    EXPECT_EQ(adapter.GetInfiniteCount(), 1);

    // What fits into the cells has no lines to go to.
    EXPECT_THAT(Refresh(std::vector{1, 2}), ElementsAre("0+", "01", "1+", "12", "2-", "3-", "4-", "5-"));
    EXPECT_FALSE(adapter.MoveNext());
    EXPECT_FALSE(adapter.MovePre());
}

BUS_EVENT(9000, PilotsChanged, ElementList<Pilot>);

class PilotGrid final : public UIGridContainer<Pilot, LoggingCell> {
protected:
    void SetEventID() override { id = PilotsChanged; }
};
DESCRIBE(PilotGrid, UIComponent) {}

TEST_F(GridAdapterTest, AContainerShowsEveryListOfItsEvent) {
    PilotGrid& container = grid.Object().Add<PilotGrid>();
    container.Initialize(window);
    const auto broadcast = [](std::initializer_list<int32_t> ids) {
        const auto pilots = MakeShared<std::vector<Shared<Pilot>>>();
        for (const int32_t id : ids) pilots->push_back(MakeShared<Pilot>(id));
        calls.clear();
        EventManager::instance().BroadCast(PilotsChanged, ElementList<Pilot>(pilots));
        return calls;
    };
    EXPECT_THAT(broadcast({4, 5}), ElementsAre("0+", "04", "1+", "15"));
    // Close has to end the listening, so the second broadcast writes nothing.
    container.Close();
    EXPECT_THAT(broadcast({4}), IsEmpty());
}

} // namespace
