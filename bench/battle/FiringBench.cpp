// A frame in which the player fires at somebody. The client is to ask for no memory.
// The server is deaf to the shots, for what it tells of them is a message like any other.
#include "bench/battle/Askers.h"
#include "bench/battle/WholeGame.h"
#include "practice/match/Match.h"

#include "varno_protocol_generated.h"

namespace {

using namespace varno;

void AllocationsOfFiring(benchmark::State& state) {
    const bench::WholeGame game;
    if (!game.Land(state, "let matches have 3 players \n let matches have 0 items")) return;
    if (!game.Play(state, "give the player 13001 \n let a dummy stand 4 ahead \n wait 3")) return;
    practice::GameServer& server = Practice::Server();
    practice::Match& match = *server.matches.Of(server.AccountOf(*server.Clients().back()));
    double shots = 0;
    match.answers[static_cast<int32_t>(fb::CMDType::SHOOT)] = [&](auto&, auto) { ++shots; };

    if (!game.Play(state, "aim at the enemy at a height of 0.2 \n hold mouse-left \n wait 200")) return;
    for (auto _ : state) game.Frame();
    shots = 0;
    bench::CountAskers(state, game.Frame);
    state.counters["shots"] = shots;
}
BENCHMARK(AllocationsOfFiring)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
