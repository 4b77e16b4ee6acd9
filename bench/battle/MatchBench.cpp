// What a whole frame of a match with 100 players costs, all but the drawing: the player runs among them, with camera,
// controls and link. The practice server works in the same frames and is counted too. Is to be under 3.3 ms.
// The memory that is asked for is the server's.
#include "app/Install.h"
#include "app/Practice.h"
#include "app/Rehearsal.h"
#include "app/ServerSteps.h"
#include "bench/Measure.h"
#include "engine/loop/Loop.h"
#include "engine/net/Network.h"
#include "engine/platform/Screen.h"
#include "engine/play/Play.h"
#include "engine/play/Script.h"
#include "engine/scene/Scenes.h"

#include <benchmark/benchmark.h>

#include <sstream>

using namespace engine;
using namespace varno;

namespace {

void WholeFrameWith100Players(benchmark::State& state) {
    const Rehearsal rehearsal;
    TheScreen().size = {1280, 720};
    InstallRooms();
    AddServerSteps();
    Practice::Address().port = 0;
    Practice::Start();
    Play::Frame() = [] {
        Network::Settle();
        Loop::Frame(1.0 / 30);
    };
    Scenes::Load("FirstScene");
    std::istringstream script("play tests/journeys/first-login.play \n let matches have 100 players \n"
                              "play tests/journeys/steps/into-the-plane.play \n play tests/journeys/steps/land.play \n"
                              "hold w \n wait 3");
    if (const auto failure = Script::Run(script, "the benchmark")) return state.SkipWithError(failure->c_str());

    const size_t before = bench::Allocations();
    for (auto _ : state) Play::Frame()();
    const auto allocations = static_cast<double>(bench::Allocations() - before);
    state.counters["allocations"] = {allocations, benchmark::Counter::kAvgIterations};
    Loop::Quit();
    Practice::Stop();
}
BENCHMARK(WholeFrameWith100Players)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
