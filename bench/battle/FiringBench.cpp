// How much more memory is asked for while the player fires at somebody than while he only stands there. Is to be none.
// The server is deaf to the shots, for what it tells of them is a message like any other.
// Its other news are counted too and come unevenly, by which the figure may lie a few tenths off, also below 0.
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

    const auto allocationsOfFrames = [&](auto&& frames) {
        const size_t before = bench::Allocations();
        for ([[maybe_unused]] auto _ : frames) game.Frame();
        return static_cast<double>(bench::Allocations() - before);
    };
    if (!game.Play(state,
                   "aim at the enemy at a height of 0.2 \n hold mouse-left \n wait 200 \n let go mouse-left \n wait 1"))
        return;
    const double standing = allocationsOfFrames(std::vector<int>(static_cast<size_t>(state.max_iterations)));
    if (!game.Play(state, "hold mouse-left \n wait 1 \n aim at the enemy at a height of 0.2")) return;
    shots = 0;
    const double firing = allocationsOfFrames(state);
    state.counters["shots"] = shots;
    state.counters["allocations a shot"] = (firing - standing) / shots;
}
BENCHMARK(AllocationsOfFiring)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
