#pragma once

// How many times this program has asked for memory so far. Linked into every benchmark, to show what allocates nothing.

#include <cstddef>

namespace bench {
size_t Allocations();
}
