// A finger that scrolls a list up and down, for each frame of it. "ratio" compares the middle of 10,000 rows with 10
// rows and is to be 1, "allocations" is to be 0.
#include "bench/Measure.h"
#include "bench/ui/Screens.h"

#include "core/objects/Inventory.h"
#include "engine/loop/Loop.h"
#include "engine/platform/Input.h"
#include "engine/ui/Text.h"
#include "ui/UIWindowManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/list/UIScrollGrid.h"

#include <benchmark/benchmark.h>

#include <charconv>
#include <numeric>

using namespace varno;

namespace {

// Drags a list up and down with a simulated finger and compares a short list with the middle of a
// long one. The adapter fills cells of this class as rows come into view, and the static count of
// fills shows that the list really moved. The finger goes down once before the first measurement
// and is lifted after the last, so the moves between belong to one drag.
class NumberCell final : public UICellTemp {
public:
    void SetCell(const ListItem& item) override {
        ++filled;
        // Room for any 32-bit number, which needs 11 characters at most. std::to_chars writes no
        // closing zero, so the text ends at the returned pointer.
        std::array<char, 12> digits;
        const char* end = std::to_chars(digits.begin(), digits.end(), item.Number()).ptr;
        Widget<Text>(Slot(0))->SetString({digits.data(), end});
    }

    static inline int64_t filled = 0;
};
DESCRIBE(NumberCell, UICellTemp) {}

void ScrollListOf10000Rows(benchmark::State& state) {
    bench::PrepareScreens();
    const Ref<UIWindow> window = UIWindowManager::instance().CreateWindow("Lists", false);
    const Ref<UIGridAdapter> adapter = window->Object().Get<GameObjectInventory>()->GetComponent<UIGridAdapter>(0);
    const Ref<UIScrollGrid> scroll = adapter->Object().GetAbove<UIScrollGrid>();
    // Ten rows are more than can be seen.
    scroll->viewport->SetSizeDelta({-24, -600});
    adapter->Initialize<NumberCell>(window);

    Vec2 finger(300, 300);
    const auto move = [&](float step) {
        finger.y += step;
        Input::ReportMove(1, finger);
        Loop::Frame(0.02);
    };
    // 20 steps of 20 and the same back leave the finger where it began, so the round can be
    // repeated without end. It takes 40 frames.
    const auto upAndDown = [&] {
        for (int i = 0; i < 20; ++i) move(20);
        for (int i = 0; i < 20; ++i) move(-20);
    };
    const auto measure = [&](size_t count, int32_t firstRow) {
        std::vector<int32_t> numbers(count);
        // From 10,000 to at most 19,999 the numbers have five digits, so a cell of either list
        // costs the same to write.
        std::iota(numbers.begin(), numbers.end(), 10'000);
        adapter->Refresh(numbers);
        for (int32_t i = 0; i < firstRow; ++i) adapter->MoveNext();
        for (int i = 0; i < 10; ++i) upAndDown();
        // Starts the count anew after ten rounds of warm-up, so it holds the fills of a single
        // round.
        NumberCell::filled = 0;
        upAndDown();
        state.counters["cells filled of " + std::to_string(count)] = static_cast<double>(NumberCell::filled);
        if (NumberCell::filled == 0) state.SkipWithError("the finger does not move the list");
        return bench::Best(50, 5, upAndDown);
    };
    Input::ReportPress(1, finger);
    Loop::Frame(0.02);
    // The long list is measured last and is therefore the one that the loop below scrolls.
    const double few = measure(10, 0), many = measure(10'000, 5'000);
    const size_t before = bench::Allocations();
    for (auto _ : state) upAndDown();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["microseconds a frame"] = many / 40 * 1e6;
    state.counters["ratio"] = many / few;
    Input::ReportRelease(1);
    UIWindowManager::instance().CloseWindow(window);
    Loop::Frame(0.02);
}
BENCHMARK(ScrollListOf10000Rows);

} // namespace
