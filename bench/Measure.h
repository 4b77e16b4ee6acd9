#pragma once

// What all benchmarks measure with.

#include <algorithm>
#include <atomic>
#include <chrono>
#include <cstddef>

namespace bench {

// How many times this program has asked for memory so far.
size_t Allocations();

// Is called at each of these times, on the thread that asks.
inline std::atomic<void (*)()> allocationWatcher = nullptr;

// How long this thread has worked so far. A busy machine adds less to that than to the clock.
double ThreadMilliseconds();

// Seconds of one call of `work`, the best of several rounds, so that a busy machine matters less.
template<class Work> double Best(int rounds, int calls, const Work& work) {
    double best = 1e9;
    for (int round = 0; round < rounds; ++round) {
        auto begin = std::chrono::steady_clock::now();
        for (int i = 0; i < calls; ++i) work();
        std::chrono::duration<double> taken = std::chrono::steady_clock::now() - begin;
        best = std::min(best, taken.count() / calls);
    }
    return best;
}

} // namespace bench
