// A finger on a screen of 1,000 graphics. "allocations" is to be 0.
#include "bench/Measure.h"

#include "engine/loop/Loop.h"
#include "engine/platform/Input.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/control/Button.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

void DragOver1000Graphics(benchmark::State& state) {
    GameObject& window = GameObject::Create("window");
    window.Add<Canvas>();
    GameObject& button = GameObject::Create("button", &window);
    button.Add<Image>();
    button.Add<Button>();
    for (int i = 1; i < 1000; ++i) {
        Rectangle& rectangle = GameObject::Create("graphic", &window).Add<Image>().Rect();
        rectangle.SetAnchoredPosition({i % 30 * 50 - 700, 200 + i / 30 * 5});
        rectangle.SetSize({40, 4});
    }
    const auto tap = [] {
        Input::ReportPress(1, {960, 540});
        Loop::Frame(0.02);
        Input::ReportMove(1, {965, 540});
        Loop::Frame(0.02);
        Input::ReportRelease(1);
        Loop::Frame(0.02);
    };
    tap();
    tap();
    const double still = bench::Best(50, 100, [] { Loop::Frame(0.02); });
    const double touched = bench::Best(50, 100, tap) / 3;
    const size_t before = bench::Allocations();
    for (auto _ : state) tap();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = touched / still;
    window.Destroy();
    Loop::Frame(0);
}
BENCHMARK(DragOver1000Graphics);

} // namespace
