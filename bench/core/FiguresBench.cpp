// What a hundred running, aiming pilots cost a frame: their poses, and their hit parts up to the next shot.
#include "bench/Measure.h"

#include "engine/animation/Animator.h"
#include "engine/loop/Loop.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/scene/Templates.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

void HundredFigures(benchmark::State& state) {
    GameObject& ground = GameObject::Create("ground");
    ground.Add<BoxCollider>().SetSize({1000, 0.01f, 1000});
    std::vector<Ref<GameObject>> figures;
    for (int32_t i = 0; i < 100; ++i) {
        const Ref<GameObject> figure =
            Templates::Clone("Characters/marlo", {.position = Vec3(i % 10 * 20, 0, i / 10 * 20)});
        for (const char* name : {"WeaponState", "IsAim", "Pitch"})
            figure->Get<Animator>()->SetInt(AnimatorHash(name), 1);
        figure->Add<RigidBody>().SetKinematic(true);
        figures.push_back(figure);
    }
    const auto frame = [&] {
        for (const Ref<GameObject>& figure : figures) {
            figure->Turn({0, 2, 0});
            figure->Move({0.05f, 0, 0.15f});
        }
        Loop::Frame(1 / 30.0);
        benchmark::DoNotOptimize(Physics::CastRay({0, 1, -5}, Forward, 100));
    };
    state.counters["best_ms"] = bench::Best(40, 10, frame) * 1000;
    const size_t before = bench::Allocations();
    for (auto _ : state) frame();
    state.counters["allocations"] =
        static_cast<double>(bench::Allocations() - before) / static_cast<double>(state.iterations());

    for (const Ref<GameObject>& figure : figures) figure->Destroy();
    ground.Destroy();
    Loop::Frame(0);
}
BENCHMARK(HundredFigures)->Unit(benchmark::kMillisecond);

} // namespace
