// What the game's busiest tools cost beside the plain thing that they stand for. "ratio" is the figure to watch.
#include "bench/Measure.h"

#include "core/events/EventManager.h"
#include "core/pool/ObjectPool.h"
#include "core/pool/SmartReferencePool.h"
#include "core/text/NumericStringManager.h"

#include <benchmark/benchmark.h>

using namespace varno;
using bench::Best;

namespace {

struct Hearer : Trackable {
    virtual ~Hearer() = default;
    virtual void Hear(int32_t number) { sum += number; }
    int64_t sum = 0;
};

// Beside a direct virtual call. May be 5.
void BroadcastToOneListener(benchmark::State& state) {
    Hearer hearer;
    Hearer* direct = &hearer;
    EventManager& bus = EventManager::instance();
    for (int32_t id = 1; id < 433; ++id) bus.RegisterListener(Event<int32_t>(id, ""), &hearer, &Hearer::Hear);
    double plain = Best(2000, 10000, [&] {
        benchmark::DoNotOptimize(direct);
        direct->Hear(1);
    });
    double broadcast = Best(2000, 10000, [&] { bus.BroadCast(EventID::Actor_Attack, 1); });
    size_t before = bench::Allocations();
    for (auto _ : state) bus.BroadCast(EventID::Actor_Attack, 1);
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = broadcast / plain;
}
BENCHMARK(BroadcastToOneListener);

struct Record : AbstractSmartObj {
    void Reset() override { number = 0; }
    void OnRelease() override {}
    int32_t number = 0;
};

// Beside a free list that makes the same two calls. May be 2.
void FetchAndRelease(benchmark::State& state) {
    std::vector<Record*> free;
    for (int i = 0; i < 32; ++i) free.push_back(new Record);
    double plain = Best(2000, 10000, [&] {
        Record* record = free.back();
        free.pop_back();
        record->Reset();
        benchmark::DoNotOptimize(record);
        free.push_back(record);
        record->OnRelease();
    });
    auto pooled = [] {
        Record* record = SmartReferencePool::Fetch<Record>();
        benchmark::DoNotOptimize(record);
        PoolHandleExtension::Release(record);
    };
    double pool = Best(2000, 10000, pooled);
    size_t before = bench::Allocations();
    for (auto _ : state) pooled();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = pool / plain;
}
BENCHMARK(FetchAndRelease);

// What a battle screen writes in one frame. "allocations" must be 0.
void NumberTexts(benchmark::State& state) {
    using Numbers = NumericStringManager;
    int32_t frame = 0;
    size_t before = bench::Allocations();
    for (auto _ : state) {
        frame = (frame + 1) % 10000;
        const float ratio = static_cast<float>(frame) / 10000;
        std::string texts[] = {Numbers::GetNumber(-frame),     Numbers::GetTensNumber(frame),
                               Numbers::GetTime(frame),        Numbers::GetPercentage(ratio),
                               Numbers::GetPercentage1(ratio), Numbers::GetPercentage2(ratio)};
        benchmark::DoNotOptimize(texts);
    }
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
}
BENCHMARK(NumberTexts);

// A bare muzzle flash from the pool, beside one that is made for the shot and then destroyed. Must stay below 1.
void InstantiateAndDestroy(benchmark::State& state) {
    GameObject& flash = Objects::MakeLoose("flash");
    GameObject& muzzle = GameObject::Create("muzzle");
    for (int i = 0; i < 4; ++i) Objects::Place(Objects::MakeLoose("part"), &flash);
    double plain = Best(20, 1000, [&] {
        flash.Clone(&muzzle).Destroy();
        Objects::DestroyDoomed();
    });
    auto pooled = [&] { ObjectPool::Destroy(ObjectPool::Instantiate(flash, {1, 2, 3}, {}, &muzzle)); };
    double pool = Best(20, 1000, pooled);
    size_t before = bench::Allocations();
    for (auto _ : state) pooled();
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = pool / plain;
}
BENCHMARK(InstantiateAndDestroy);

} // namespace
