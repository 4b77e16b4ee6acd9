// What a whole frame costs, all but the drawing, in which this client runs 30 bots who fight around the player, with
// 2,000 items on the ground. The practice server works in the same frames and is counted too. Is to be under 5 ms.
#include "bench/battle/WholeGame.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/bots/Bots.h"

namespace {

using namespace varno;

constexpr int32_t bots = 30, endlessHealth = 1'000'000;

void FrameWith30FightingBots(benchmark::State& state) {
    const bench::WholeGame game;
    if (!game.Land(state, "let matches have 32 players \n let matches have 2000 items")) return;
    practice::GameServer& server = Practice::Server();
    practice::Match& match = *server.matches.Of(server.AccountOf(*server.Clients().back()));
    for (auto& [uid, fighter] : match.fighters) fighter.record->hp = endlessHealth;
    for (int32_t i = 0; i < bots; ++i) {
        practice::Fighter& bot = practice::Stage(match).Summon(practice::Stage::Role::Bot, 10);
        const auto turn = static_cast<float>(i * 137);
        Vec3 place =
            match.people.front()->fighter.Position() + FromEuler(0, turn, 0) * Forward * static_cast<float>(10 + i);
        place.y = match.ground.HeightAt(place.x, place.z);
        bot.Put(place, turn);
    }
    if (!game.Play(state, "wait 10")) return;

    const auto wounds = [&match] {
        double sum = 0;
        for (const auto& [uid, fighter] : match.fighters) sum += endlessHealth - fighter.record->hp;
        return sum;
    };
    const double before = wounds();
    for (auto _ : state) game.Frame();
    state.counters["damage"] = {wounds() - before, benchmark::Counter::kAvgIterations};
}
BENCHMARK(FrameWith30FightingBots)->Unit(benchmark::kMillisecond)->Iterations(600);

} // namespace
