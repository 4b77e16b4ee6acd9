// What a whole frame of a match with 100 players costs, all but the drawing: the player runs among them, with camera,
// controls and link. The practice server works in the same frames and is counted too. Is to be under 1.2 ms.
// The client is to ask for no memory.
#include "bench/battle/Askers.h"
#include "bench/battle/WholeGame.h"

namespace {

void WholeFrameWith100Players(benchmark::State& state) {
    const bench::WholeGame game;
    if (!game.Land(state, "let matches have 100 players") || !game.Play(state, "hold w \n wait 3")) return;

    for (auto _ : state) game.Frame();
    bench::CountAskers(state, game.Frame);
}
BENCHMARK(WholeFrameWith100Players)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
