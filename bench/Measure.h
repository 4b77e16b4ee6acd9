#pragma once

// What all benchmarks measure with.

#include <algorithm>
#include <chrono>
#include <cstddef>

namespace bench {

// How many times this program has asked for memory so far.
size_t Allocations();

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
