#include "bench/Measure.h"

#include <cstdlib>
#include <new>

namespace bench {
static size_t allocations = 0;
size_t Allocations() { return allocations; }
} // namespace bench

void* operator new(size_t size) {
    ++bench::allocations;
    if (void* memory = std::malloc(size)) return memory;
    throw std::bad_alloc();
}

void operator delete(void* memory) noexcept { std::free(memory); }

void operator delete(void* memory, size_t) noexcept { std::free(memory); }
