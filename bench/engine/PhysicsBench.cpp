// What a ray costs beside Bullet's own in the same world. "ratio" is the figure to watch. And that a
// steady step asks for no memory.
#include "bench/Measure.h"

#include "engine/loop/Loop.h"
#include "engine/object/GameObject.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TerrainCollider.h"

#include <benchmark/benchmark.h>

#include <cstdlib>
#include <random>

using namespace engine;

namespace {

// Casts the same rays through the engine and through Bullet directly, and then counts the memory
// that a settled simulation asks for. Each way has a direction of length 1, so that multiplying it
// by the ray's length gives the end point Bullet wants. The town is never destroyed, and the
// second benchmark therefore builds its field at x = 1000, well outside the town's -300 to 300.
struct Way {
    Vec3 from, direction;
};

// A town of 5000 colliders on a plain, and rays of 200 metres from all over it.
std::vector<Way> MakeTown() {
    GameObject& ground = GameObject::Create("ground");
    ground.SetPosition({-300, -1, -300});
    TerrainCollider& plain = ground.Add<TerrainCollider>();
    plain.extent = {600, 600};
    plain.columns = plain.rows = 257;
    // One height for each of columns * rows points, filled in before Reshape; 257 points a side
    // make 256 cells of about 2.3 metres.
    plain.heights.assign(257 * 257, 0);
    plain.Reshape();
    // A fixed seed, so that each run gets the same town and rays.
    std::mt19937 random(1);
    std::uniform_real_distribution<float> place(-300, 300), height(0, 20), size(0.5f, 8), part(-1, 1);
    for (int i = 0; i < 5000; ++i) {
        GameObject& object = GameObject::Create("house");
        object.SetPosition({place(random), height(random), place(random)});
        object.SetEuler({0, place(random), 0});
        // Shapes take turns by the remainder: 1667 boxes, 1667 spheres and 1666 capsules.
        if (i % 3 == 0) object.Add<BoxCollider>().SetSize({size(random), size(random), size(random)});
        if (i % 3 == 1) object.Add<SphereCollider>().SetRadius(size(random) / 2);
        if (i % 3 == 2) object.Add<CapsuleCollider>().SetHeight(size(random));
    }
    std::vector<Way> ways;
    for (int i = 0; i < 1000; ++i) {
        // A tenth of the height keeps most rays nearly level, so they run between the houses and
        // not into the sky.
        const Vec3 direction(part(random), part(random) / 10, part(random));
        ways.push_back({{place(random), height(random), place(random)}, Normalize(direction)});
    }
    return ways;
}

void RayCast(benchmark::State& state) {
    // Static because the function is called several times, and a second town on top of the first
    // would change what is measured.
    static const std::vector<Way> ways = MakeTown();
    constexpr float length = 200;
    int hits = 0, bulletHits = 0;
    const auto ours = [&](const Way& way) { hits += Physics::CastRay(way.from, way.direction, length).has_value(); };
    const auto bullets = [&](const Way& way) {
        const btVector3 from = ToBullet(way.from), to = ToBullet(way.from + way.direction * length);
        btCollisionWorld::ClosestRayResultCallback closest(from, to);
        PhysicsWorld::The().Bullet().rayTest(from, to, closest);
        bulletHits += closest.hasHit();
    };
    // Turns a cast for one way into a pass over all of them. It refers to the cast without copying
    // it, so the cast must outlive the pass.
    const auto all = [&](const auto& cast) {
        return [&] {
            for (const Way& way : ways) cast(way);
        };
    };
    // Both sides make the same number of passes, so their hits can be compared below: of 100,000
    // hits, 2,000 may differ. The loop further down adds to one side only and has to come after
    // that check.
    const double ratio = bench::Best(200, 1, all(ours)) / bench::Best(200, 1, all(bullets));
    // Bullet's own sometimes finds what it should not.
    if (std::abs(hits - bulletHits) > hits / 50) state.SkipWithError("the two don't find the same");
    size_t next = 0;
    for (auto _ : state) ours(ways[next++ % ways.size()]);
    state.counters["ratio"] = ratio;
}
BENCHMARK(RayCast);

// Players with their hit parts, turning on the spot, and crates that are pressed to the ground.
void StepOf60PlayersAnd60Crates(benchmark::State& state) {
    GameObject& field = GameObject::Create("field");
    field.SetPosition({1000, 0, 0});
    field.Add<TerrainCollider>();
    std::vector<GameObject*> players;
    std::vector<RigidBody*> crates;
    for (int i = 0; i < 60; ++i) {
        // Rows of ten, 9 apart: number 23 stands at x = 5 + 3 * 9 = 32 and z = 5 + 2 * 9 = 23.
        const Vec3 place(5 + i % 10 * 9, 0.5f, 5 + i / 10 * 9);
        GameObject& player = *players.emplace_back(&GameObject::Create("player", &field));
        player.SetLocalPosition(place + Up * 0.49f);
        player.Add<CapsuleCollider>();
        player.Add<RigidBody>().SetKinematic(true);
        // Children of the player, so each turn moves all 480 of them.
        for (int part = 0; part < 8; ++part) GameObject::Create("part", &player).Add<SphereCollider>().SetTrigger(true);
        GameObject& crate = GameObject::Create("crate", &field);
        crate.SetLocalPosition(place + Right * 4.0f);
        crate.Add<BoxCollider>();
        crates.push_back(&crate.Add<RigidBody>());
    }
    const auto frame = [&] {
        for (GameObject* player : players) player->Turn({0, 1, 0});
        for (RigidBody* crate : crates) crate->AddAcceleration(-Up);
        Loop::Frame(0.02);
    };
    // Eight simulated seconds, in which the crates settle and the containers reach their size.
    for (int i = 0; i < 400; ++i) frame();

    // Bullet does not ask the way that others do.
    static size_t byBullet = 0;
    // Bullet takes plain function pointers, so the lambda can capture nothing and the counter is
    // static. The functions stay installed after the benchmark, which the static counter outlives.
    btAlignedAllocSetCustom([](size_t size) { return ++byBullet, std::malloc(size); }, std::free);
    const size_t before = bench::Allocations() + byBullet;
    for (auto _ : state) frame();
    // Read before the field is destroyed, so that clearing up is not counted.
    const size_t allocations = bench::Allocations() + byBullet - before;
    state.counters["allocations"] = static_cast<double>(allocations);
    field.Destroy();
    Loop::Frame(0);
}
BENCHMARK(StepOf60PlayersAnd60Crates);

} // namespace
