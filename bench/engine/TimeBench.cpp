// What work in time costs a frame: nothing while it waits, and no memory when it is due.
#include "bench/Measure.h"

#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"
#include "engine/time/Routine.h"
#include "engine/time/Tween.h"

#include <benchmark/benchmark.h>

using namespace engine;

namespace {

// Compares a frame with 100,000 calls that are far from due with an empty one, and counts the
// allocations of a frame in which 1,000 routines, calls and tweens each have work. One component
// owns all of it, and its count gives them something to change.
class Busy : public Component {
public:
    Routine Run() {
        while (true) {
            co_await NextFrame();
            ++count;
        }
    }
    void Set(float value) { count += value > 0; }
    int64_t count = 0;
};
DESCRIBE(Busy, Component) {}

void FrameWith100000WaitingCalls(benchmark::State& state) {
    double empty = bench::Best(50, 1000, [] { Loop::Frame(0.001); });
    Busy& busy = GameObject::Create("busy").Add<Busy>();
    // The earliest is due after a million seconds, and a frame here lasts a thousandth, so none
    // comes due.
    for (int i = 0; i < 100000; ++i) busy.CallLater(1e6f + static_cast<float>(i), [] {});
    double full = bench::Best(50, 1000, [] { Loop::Frame(0.001); });
    for (auto _ : state) Loop::Frame(0.001);
    state.counters["ratio"] = full / empty;
    busy.Object().Destroy();
    Loop::Frame(0);
}
BENCHMARK(FrameWith100000WaitingCalls);

void FrameOf1000RoutinesCallsAndTweens(benchmark::State& state) {
    Busy& busy = GameObject::Create("busy").Add<Busy>();
    for (int i = 0; i < 1000; ++i) {
        busy.StartRoutine(busy.Run());
        // An interval of 0 is due in each frame.
        busy.CallEvery(0, 0, [&busy] { ++busy.count; });
        // Going back and forth keeps the tween at work after its first second.
        Tween::Start(0, 1, 1, {&busy, &Busy::Set}, {.backAndForth = true});
    }
    Loop::Frame(0.02);
    size_t before = bench::Allocations();
    for (auto _ : state) Loop::Frame(0.02);
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    busy.Object().Destroy();
    Loop::Frame(0);
}
BENCHMARK(FrameOf1000RoutinesCallsAndTweens);

} // namespace
