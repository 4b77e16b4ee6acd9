// What a hundred running, aiming pilots cost a frame: their steps, their poses, and their hit parts up to the next
// shot.
#include "bench/Measure.h"

#include "engine/actor/ActorController.h"
#include "engine/animation/Animator.h"
#include "engine/loop/Loop.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/scene/Templates.h"
#include "engine/time/Random.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Puts a hundred characters on a hilly square with 600 boxes and times the frame in which they all
// turn and walk, the loop runs and a ray is cast. The land is made first, and boxes and figures
// are both placed from this corner, so they share the same 200 by 200 metres.
const Vec3 corner{1050, 0, 1550};

// Hills of the island, and a wall or a trunk every few metres.
GameObject& MakeLand() {
    GameObject& object = GameObject::Create("land");
    // Switched off while extent and height file are set, so both are in place when the collider is
    // switched on.
    object.SetActive(false);
    auto& land = object.Add<TerrainCollider>();
    land.extent = {3000, 3000};
    land.heightFile = "maps/varno_town/heights.bin";
    object.SetActive(true);
    Random random(1);
    for (int32_t i = 0; i < 600; ++i) {
        const float x = corner.x + random.Float(0, 200), z = corner.z + random.Float(0, 200);
        auto& box = object.Add<BoxCollider>();
        box.SetSize({random.Float(0.5f, 4), 6, 0.5f});
        // The box is 6 high and centred on the ground's height, so half of it is sunk and a slope
        // leaves no gap below.
        box.SetCenter({x, land.HeightAt(x, z), z});
    }
    return object;
}

// Is to be under 1.6 ms, without an allocation.
void HundredFigures(benchmark::State& state) {
    GameObject& land = MakeLand();
    std::vector<Ref<ActorController>> figures;
    for (int32_t i = 0; i < 100; ++i) {
        // Integer division makes rows of ten, 20 apart: figure 37 stands at corner + (140, 0, 60).
        const Ref<GameObject> figure =
            Templates::Clone("Characters/marlo", {.position = corner + Vec3(i % 10 * 20, 0, i / 10 * 20)});
        for (const char* name : {"WeaponState", "IsAim", "Pitch"})
            figure->Get<Animator>()->SetInt(AnimatorHash(name), 1);
        figures.push_back(figure->GetOrAdd<ActorController>());
    }
    const auto frame = [&] {
        for (const Ref<ActorController>& figure : figures) {
            figure->Turn(2);
            figure->RelativeMove({0.05f, 0, 0.15f});
        }
        Loop::Frame(1 / 30.0);
        // Cast after the step, so that work put off until somebody asks the physics is timed too.
        benchmark::DoNotOptimize(Physics::CastRay(corner + Up * 200.0f, Forward, 100));
    };
    // Runs before the allocations are counted, so what the first frames set up stays out of that
    // number.
    state.counters["best_ms"] = bench::Best(40, 10, frame) * 1000;
    const size_t before = bench::Allocations();
    for (auto _ : state) frame();
    state.counters["allocations"] =
        static_cast<double>(bench::Allocations() - before) / static_cast<double>(state.iterations());

    for (const Ref<ActorController>& figure : figures) figure->Object().Destroy();
    land.Destroy();
    Loop::Frame(0);
}
BENCHMARK(HundredFigures)->Unit(benchmark::kMillisecond);

} // namespace
