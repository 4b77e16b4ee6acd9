// A battle royale of 100, drawn: from the plane down into the capital, and along its main street under fire.
#include "bench/battle/DrawnMatch.h"

namespace {

void DrawnBattleRoyale(benchmark::State& state) {
    // The way in ends before the jump, so the fall, the landing, the run and the fight are all
    // measured. If one of its steps fails, nothing is measured.
    bench::DrawnMatch::Measure(state, R"(let matches have 100 players
                                         play tests/journeys/steps/into-the-plane.play
                                         let the bots hunt
                                         let the match take its course
                                         give the player 13001
                                         give the player 120 of 11004)",
                               R"(wait 2
                                  let the jump begin over 1429 1418
                                  touch ParrachuteBtn/Btn
                                  wait until the player stands within 40
                                  let a marksman stand 15 ahead
                                  let a marksman stand 25 ahead
                                  hold w
                                  push the mouse by 2000,0 over 8
                                  let go w
                                  let a bot stand 20 ahead
                                  aim at the enemy
                                  hold mouse-left for 4
                                  strike m
                                  wait 2
                                  strike m
                                  hold w
                                  push the mouse by -2000,0 over 8)");
}
// The measured steps begin before the jump and end on the ground, so a second pass would not start
// where the first did. The process time also counts the threads that share the drawing, and can
// therefore exceed the time by the clock.
BENCHMARK(DrawnBattleRoyale)->Unit(benchmark::kSecond)->MeasureProcessCPUTime()->Iterations(1);

} // namespace
