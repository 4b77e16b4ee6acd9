// A finger on a screen of 1,000 graphics, beside asking each of them once whether the finger is in its rectangle.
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
    std::vector<Rectangle*> rectangles;
    for (int i = 1; i < 1000; ++i) {
        Rectangle& rectangle = GameObject::Create("graphic", &window).Add<Image>().Rect();
        rectangles.push_back(&rectangle);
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
    const double asked = bench::Best(50, 100, [&] {
        for (Rectangle* rectangle : rectangles) {
            benchmark::DoNotOptimize(rectangle->ContainsScreenPoint({960, 540}, {}));
        }
    });
    // Of its three frames two have to look for what lies under the finger.
    const double touched = bench::Best(50, 100, tap) / 2;
    const size_t before = bench::Allocations();
    for (auto _ : state) tap();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = touched / asked;
    window.Destroy();
    Loop::Frame(0);
}
BENCHMARK(DragOver1000Graphics);

} // namespace
