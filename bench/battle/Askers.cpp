/*
 * Sorts the allocations of a run of frames by who asked. While the frames play, the hook in
 * operator new only stores raw call stacks and how often each came; names are looked up once the
 * hook is off. Other threads are merely counted, which leaves the map of stacks to one thread.
 */
#include "bench/battle/Askers.h"

#include "bench/Measure.h"

#include <boost/core/demangle.hpp>
#include <dlfcn.h>
#include <execinfo.h>

#include <array>
#include <cstdlib>
#include <iostream>
#include <map>
#include <utility>

namespace bench {

namespace {

using Stack = std::array<void*, 64>;

std::map<Stack, size_t> stacks;
std::atomic<size_t> ofOtherThreads = 0;
thread_local bool playsTheFrames = false, isNoting = false;

void NoteAsker() {
    if (!playsTheFrames) return void(++ofOtherThreads);
    // Noting can itself allocate, which calls this again. The flag ends that at once, and keeps
    // such allocations out of the counts.
    if (std::exchange(isNoting, true)) return;
    // Zeroed, so that the unused slots of a short stack are equal and the same path finds the same
    // key.
    Stack stack{};
    backtrace(stack.data(), static_cast<int>(stack.size()));
    ++stacks[stack];
    isNoting = false;
}

// The innermost first. Those that only their own file knows have no names.
std::vector<std::string> FunctionsOf(const Stack& stack) {
    std::vector<std::string> names;
    for (void* address : stack) {
        Dl_info found{};
        if (dladdr(address, &found) && found.dli_sname) names.push_back(boost::core::demangle(found.dli_sname));
    }
    return names;
}

std::string AskerOf(const std::vector<std::string>& functions) {
    // The first match from the inside decides: a NavMesh::Begin that a practice:: function has
    // called counts as "ways".
    for (const std::string& name : functions) {
        if (name.starts_with("practice::")) return "server";
        if (name.starts_with("engine::NavMesh::Begin")) return "ways";
    }
    return "client";
}

} // namespace

void CountAskers(benchmark::State& state, const std::function<void()>& frame) {
    playsTheFrames = true;
    allocationWatcher = NoteAsker;
    for (int64_t i = 0; i < state.iterations(); ++i) frame();
    allocationWatcher = nullptr;

    std::map<std::string, size_t> counts{
        {"client", 0}, {"server", 0}, {"ways", 0}, {"other threads", ofOtherThreads.exchange(0)}};
    for (const auto& [stack, times] : std::exchange(stacks, {})) {
        const std::vector<std::string> names = FunctionsOf(stack);
        const std::string asker = AskerOf(names);
        counts[asker] += times;
        if (asker != "client" || !std::getenv("VARNO_ASKERS")) continue;
        std::cerr << times << " times\n";
        for (const std::string& name : names) std::cerr << "    " << name << "\n";
    }
    for (const auto& [asker, times] : counts) {
        state.counters["allocations: " + asker] = {static_cast<double>(times), benchmark::Counter::kAvgIterations};
    }
}

} // namespace bench
