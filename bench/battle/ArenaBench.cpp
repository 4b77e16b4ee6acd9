// A titan match, drawn: on foot towards the enemy, and then in a titan that fires.
#include "bench/battle/DrawnMatch.h"

namespace {

void DrawnTitanMatch(benchmark::State& state) {
    // The first script leads in: its frames are drawn but not recorded. Those of the second, which
    // starts on foot and changes to the titan midway, all go into one set of figures.
    bench::DrawnMatch::Measure(state, R"(let the next titan match be of teams
                                         play tests/journeys/steps/into-the-arena.play
                                         let the bots hunt
                                         wait 30)",
                               R"(aim at the enemy
                                  hold w
                                  hold mouse-left for 8
                                  put the player into a titan
                                  wait 4
                                  aim at the enemy
                                  hold mouse-left
                                  wait 10
                                  push the mouse by 2000,0 over 8
                                  aim at the enemy
                                  wait 10)");
}
// One iteration is the whole second script, so the time shown is in seconds; the counters hold the
// figures per frame.
BENCHMARK(DrawnTitanMatch)->Unit(benchmark::kSecond)->MeasureProcessCPUTime()->Iterations(1);

} // namespace
