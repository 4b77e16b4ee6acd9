#pragma once

// Who asks for memory in a process that holds both the game and its server.

#include <benchmark/benchmark.h>

#include <functional>

namespace bench {

// Plays as many frames again as the benchmark has, and adds the allocations of a frame to its counters: those of the
// "client", of the "server", of the thread that runs the "link" for both, and of the "ways" that are built when a bot
// comes to new land. With VARNO_ASKERS set in the
// environment, it also prints where the client has asked.
void CountAskers(benchmark::State& state, const std::function<void()>& frame);

} // namespace bench
