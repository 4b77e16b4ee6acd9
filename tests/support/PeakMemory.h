#pragma once

// How much more memory the process has held at its fullest, since this began. It asks the sanitizer's allocator, which
// counts what was asked for, and not what it adds itself.

#include <algorithm>
#include <cstddef>

#if __has_feature(address_sanitizer)
#include <sanitizer/allocator_interface.h>
#endif

class PeakMemory {
public:
    PeakMemory() {
#if __has_feature(address_sanitizer)
        [[maybe_unused]] static const int hooked = __sanitizer_install_malloc_and_free_hooks(
            [](const volatile void*, size_t size) { peak = std::max(peak, held += static_cast<ptrdiff_t>(size)); },
            [](const volatile void* memory) {
                if (__sanitizer_get_ownership(memory)) held -= __sanitizer_get_allocated_size(memory);
            });
#endif
        held = peak = 0;
    }

    ptrdiff_t Megabytes() const { return peak >> 20; }

private:
    static inline thread_local ptrdiff_t held = 0, peak = 0;
};
