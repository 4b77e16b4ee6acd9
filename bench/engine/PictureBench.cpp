// What a picture costs that looks like the one before.
#include "bench/Measure.h"

#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/picture/Display.h"
#include "engine/picture/Picture.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// "uploads" and "allocations" are to be 0.
void StillPictureOf1000GraphicsAnd1000Colliders(benchmark::State& state) {
    // Made before the picture, and so destroyed after it.
    const std::unique_ptr<Display> display = Display::OpenHidden();
    // Nothing has been created in the scene yet, so there is nothing to clear up.
    if (!display) return state.SkipWithError("nothing can be drawn here");
    Picture picture;
    GameObject& scene = GameObject::Create("scene");
    GameObject::Create("camera", &scene).Add<Camera>().showsColliders = true;
    GameObject& canvas = GameObject::Create("canvas", &scene);
    canvas.Add<Canvas>();
    for (int32_t i = 0; i < 1000; ++i) {
        // Forty columns and 25 rows: number 85 is at (5, 2), its image at (-590, -416) and its box
        // at (-15, -10, 20). Images of 40 at steps of 42 do not touch.
        const Vec2 place(i % 40, i / 40);
        Image& image = GameObject::Create("image", &canvas).Add<Image>();
        image.Rect().SetSize({40, 40});
        image.Rect().SetAnchoredPosition(place * 42.0f - Vec2(800, 500));
        GameObject& box = GameObject::Create("box", &scene);
        box.Add<BoxCollider>();
        box.SetPosition({place - Vec2(20, 12), 20});
    }
    const auto frame = [&] {
        Loop::Frame(0);
        picture.Draw();
    };
    // The first picture has everything to upload, so it is drawn before the counters are read.
    frame();
    const size_t allocations = bench::Allocations();
    const int32_t uploads = picture.Uploads();
    for (auto _ : state) frame();
    // Both counters are totals over all iterations, so one upload in any frame is enough to show.
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - allocations);
    state.counters["uploads"] = picture.Uploads() - uploads;
    // The function runs several times, and other benchmarks after it.
    scene.Destroy();
    Loop::Frame(0);
}
BENCHMARK(StillPictureOf1000GraphicsAnd1000Colliders)->Unit(benchmark::kMillisecond);

} // namespace
