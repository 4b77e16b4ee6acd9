// A frame in which all the small widgets of a battle change: numbers, times, bars, marks from a pool. "allocations" is
// to be 0.
#include "bench/Measure.h"
#include "bench/ui/Screens.h"
#include "engine/loop/Loop.h"
#include "engine/play/Play.h"
#include "ui/UIWindowManager.h"
#include "ui/spare/SlidableToggle.h"
#include "ui/spare/TimeText.h"
#include "ui/widget/CountWidget.h"
#include "ui/widget/DecimalTextWidget.h"
#include "ui/widget/MultiToggle.h"
#include "ui/widget/RadarChartGraphic.h"
#include "ui/widget/SimpleObjPool.h"

#include <benchmark/benchmark.h>

using namespace varno;

namespace {

// Opens a window of small widgets and gives them new values in each frame, then counts what that
// allocates. This helper finds a widget by its path, adds the component if it is not there and
// initialises it for the window. The chart and the pool are taken as they are. The references are
// used only until the window is closed.
template<class T> T& Start(const Ref<UIWindow>& window, const char* path) {
    T& widget = *Play::Find(path).GetOrAdd<T>();
    widget.Initialize(window);
    return widget;
}

void ChangeAllWidgets(benchmark::State& state) {
    bench::PrepareScreens();
    const Ref<UIWindow> window = UIWindowManager::instance().CreateWindow("Gallery/Widgets", false);
    CountWidget& count = Start<CountWidget>(window, "Count");
    DecimalTextWidget& distance = Start<DecimalTextWidget>(window, "DistanceText");
    TimeText& time = Start<TimeText>(window, "Time");
    MultiToggle& units = Start<MultiToggle>(window, "Units");
    SlidableToggle& level = Start<SlidableToggle>(window, "Level");
    RadarChartGraphic& chart = *Play::Find("Chart").Get<RadarChartGraphic>();
    SimpleObjPool& marks = *Play::Find("Cartridges").Get<SimpleObjPool>();
    // A frame takes at most 11 marks, so twelve are enough.
    marks.Init(12);
    chart.values = {1, 1, 1, 1, 1};
    time.StartCount(1e6f, TimeText::ECountType::Up);

    int32_t frames = 0;
    const auto frame = [&] {
        ++frames;
        count.SetCur(frames % 100);
        // Eighths give fractions to show, from 0 to 12.375.
        distance.SetValue(static_cast<float>(frames % 100) / 8);
        units.SetValue(frames % 3);
        level.SetValue(static_cast<float>(frames % 10) / 10);
        chart.values[0] = static_cast<float>(frames % 10) / 10;
        // The value above is written straight into the chart's array, so the chart has to be
        // marked as changed.
        chart.MarkAll();
        // All marks go back before new ones are taken, so the number in use changes from frame to
        // frame and does not add up.
        marks.ReleaseAll();
        for (int32_t i = 0; i < frames % 12; ++i) marks.FetchObj();
        UIWindowManager::instance().Update(1);
        Loop::Frame(0.02);
    };
    // The cycles of 100, 3, 10 and 12 meet again after 300 frames, so 2000 frames show each
    // combination at least six times before the count begins.
    for (int i = 0; i < 2000; ++i) frame();
    const size_t before = bench::Allocations();
    for (auto _ : state) frame();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    UIWindowManager::instance().CloseWindow(window);
    Loop::Frame(0);
}
BENCHMARK(ChangeAllWidgets);

} // namespace
