// What the frame costs beside the plain thing it stands for. "ratio" is the figure to watch.
#include "bench/Measure.h"

#include "engine/base/Delegate.h"
#include "engine/loop/Loop.h"
#include "engine/object/Objects.h"

#include <benchmark/benchmark.h>

using namespace engine;
using bench::Best;

namespace {

// Sets three parts of the engine beside their plain counterparts: the loop calling OnFrame beside
// direct calls, a frame with 100,000 components that override nothing beside an empty one, and a
// delegate beside a std::function. The first two fill the running scene and have to end with
// Clear, or the next benchmark would time their objects as well.
class Counter : public Component {
public:
    void OnFrame() override { ++frames; }
    int64_t frames = 0;
};
DESCRIBE(Counter, Component) {}

class Idle : public Component {};
DESCRIBE(Idle, Component) {}

void Clear() {
    // The list of tops is copied first, so destroying them cannot disturb the walk.
    for (GameObject* top : std::vector(Objects::RunningScene().Tops().begin(), Objects::RunningScene().Tops().end())) {
        top->Destroy();
    }
    Loop::Frame(0);
}

void FrameOf10000Components(benchmark::State& state) {
    std::vector<Component*> components;
    for (int i = 0; i < 10000; ++i) components.push_back(&GameObject::Create("counter").Add<Counter>());
    // Takes the first frame of the new components out of the measurement.
    Loop::Frame(0);
    double plain = Best(50, 20, [&] {
        // Still a virtual call, so the ratio shows only what the loop adds to it.
        for (Component* component : components) component->OnFrame();
    });
    double loop = Best(50, 20, [] { Loop::Frame(0); });
    size_t before = bench::Allocations();
    for (auto _ : state) Loop::Frame(0.02);
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = loop / plain;
    Clear();
}
BENCHMARK(FrameOf10000Components);

void FrameWith100000IdleObjects(benchmark::State& state) {
    // Has to be measured before the objects exist.
    double empty = Best(50, 1000, [] { Loop::Frame(0.02); });
    for (int i = 0; i < 100000; ++i) GameObject::Create("idle").Add<Idle>();
    Loop::Frame(0);
    double full = Best(50, 1000, [] { Loop::Frame(0.02); });
    for (auto _ : state) Loop::Frame(0.02);
    state.counters["ratio"] = full / empty;
    Clear();
}
BENCHMARK(FrameWith100000IdleObjects);

struct Receiver : Trackable {
    void Hear(int32_t number) { sum += number; }
    int64_t sum = 0;
};

void DelegateWithOneReceiver(benchmark::State& state) {
    Receiver receiver;
    std::function<void(int32_t)> function = [&receiver](int32_t number) { receiver.Hear(number); };
    Delegate<int32_t> event;
    event.Add(&receiver, &Receiver::Hear);
    double plain = Best(50, 100000, [&] {
        function(1);
        // Makes the compiler store the sum after each call; otherwise it could merge many calls
        // into one addition.
        benchmark::ClobberMemory();
    });
    double delegate = Best(50, 100000, [&] {
        event(1);
        benchmark::ClobberMemory();
    });
    size_t before = bench::Allocations();
    for (auto _ : state) event(1);
    state.counters["allocations"] = static_cast<double>(bench::Allocations() - before);
    state.counters["ratio"] = delegate / plain;
}
BENCHMARK(DelegateWithOneReceiver);

} // namespace
