/*
 * Replaces global new and delete with malloc and free, so that each call of this operator new
 * raises one count and can be watched.
 */
#include "bench/Measure.h"

#include <cstdlib>
#include <ctime>
#include <new>

namespace bench {
static size_t allocations = 0;
size_t Allocations() { return allocations; }

double ThreadMilliseconds() {
    timespec now{};
    clock_gettime(CLOCK_THREAD_CPUTIME_ID, &now);
    return static_cast<double>(now.tv_sec) * 1e3 + static_cast<double>(now.tv_nsec) / 1e6;
}
} // namespace bench

void* operator new(size_t size) {
    ++bench::allocations;
    // What the watcher allocates comes back through here, so it must stop its own recursion.
    if (const auto watcher = bench::allocationWatcher.load(std::memory_order_relaxed)) watcher();
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept { std::free(memory); }

void operator delete(void* memory, size_t) noexcept { std::free(memory); }
