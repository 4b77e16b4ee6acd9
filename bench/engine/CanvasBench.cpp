// What a screen of 1,000 graphics costs a frame: nothing but the list while it stands still, and one mesh and its
// groups when one text changes.
#include "bench/Measure.h"

#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/LineGroup.h"
#include "engine/ui/Text.h"

#include <benchmark/benchmark.h>

using namespace engine;
using bench::Best;

namespace {

// Ten columns of fifty rows, a picture and a text in each.
struct Screen {
    Screen() {
        for (int column = 0; column < 10; ++column) {
            GameObject& list = GameObject::Create("column", &window);
            list.Add<VerticalGroup>();
            for (int row = 0; row < 50; ++row) {
                GameObject& cell = GameObject::Create("cell", &list);
                cell.Add<HorizontalGroup>();
                GameObject::Create("picture", &cell).Add<Image>();
                text = &GameObject::Create("text", &cell).Add<Text>();
                text->SetString("Some words in a row");
            }
        }
        Loop::Frame(0);
        Loop::Frame(0);
    }
    ~Screen() {
        window.Destroy();
        Loop::Frame(0);
    }
    GameObject& window = GameObject::Create("window");
    Canvas& canvas = window.Add<Canvas>();
    Text* text = nullptr;
};

// Whoever draws has to look at each item at least once, with its place in the world.
float LookAt(const DrawList& list) {
    float sum = 0;
    for (const DrawItem& item : list.items) {
        const glm::mat4 place = item.toWorld * item.alpha;
        sum += place[0][0] + place[1][1] + place[3][0] + place[3][1] + static_cast<float>(item.mesh->vertices.size());
    }
    return sum;
}

void FrameOf1000StillGraphics(benchmark::State& state) {
    const double empty = Best(50, 1000, [] { Loop::Frame(0.02); });
    Screen screen;
    const double look = Best(50, 100, [&] { benchmark::DoNotOptimize(LookAt(screen.canvas.Drawing())); });
    const double still = Best(50, 100, [] { Loop::Frame(0.02); });
    // In a match something always moves behind the screen, and then the canvas reads its places again.
    GameObject& walker = GameObject::Create("walker");
    const double inMatch = Best(50, 100, [&] {
        walker.Move({1, 0, 0});
        Loop::Frame(0.02);
    });
    walker.Destroy();
    Loop::Frame(0);
    const size_t before = bench::Allocations();
    for (auto _ : state) Loop::Frame(0.02);
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = (still - empty) / look;
    state.counters["ratioInMatch"] = (inMatch - empty) / look;
}
BENCHMARK(FrameOf1000StillGraphics);

void OneChangedTextOf1000Graphics(benchmark::State& state) {
    Screen screen;
    const auto versions = [&] {
        uint32_t sum = 0;
        for (const DrawItem& item : screen.canvas.Drawing().items) sum += item.version;
        return sum;
    };
    int32_t count = 0;
    const auto change = [&] {
        screen.text->SetString(++count % 2 == 0 ? "Some words in a row" : "Some words in a now");
        Loop::Frame(0.02);
    };
    change();
    const double one = Best(50, 20, change);
    const double all = Best(20, 1, [&] {
        for (const Ref<Graphic>& graphic : screen.window.GetAllBelow<Graphic>()) graphic->MarkAll();
        Loop::Frame(0.02);
    });
    const uint32_t versionsBefore = versions();
    change();
    state.counters["meshes"] = versions() - versionsBefore;
    const size_t before = bench::Allocations();
    for (auto _ : state) change();
    state.counters["allocations"] =
        static_cast<double>(bench::Allocations() - before) / static_cast<double>(state.iterations());
    // Of what it would take to build everything anew.
    state.counters["ratio"] = one / all;
}
BENCHMARK(OneChangedTextOf1000Graphics);

} // namespace
