#pragma once

// Counts how often this thread asks for memory. Only under the address sanitizer.

#if __has_feature(address_sanitizer)

#include <sanitizer/allocator_interface.h>

#include <cstdint>

template<class Work> int32_t AllocationsOf(Work work) {
    static thread_local int32_t allocations = 0;
    [[maybe_unused]] static const int installed = __sanitizer_install_malloc_and_free_hooks(
        [](const volatile void*, size_t) { ++allocations; }, [](const volatile void*) {});
    allocations = 0;
    work();
    return allocations;
}

#endif
