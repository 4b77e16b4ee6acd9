#pragma once

// Chance. The same seed gives the same numbers on every machine.

#include "engine/math/Math.h"

#include <cstdint>

namespace engine {

class Random {
public:
    explicit Random(int64_t seed = 0) : state(static_cast<uint64_t>(seed)) {}
    // For all who need no sequence of their own. To seed it: Shared() = Random(seed).
    static Random& Shared();

    // In [0, 1), or between two numbers.
    float Float();
    float Float(float from, float to) { return from + (to - from) * Float(); }
    // In [from, end), as for an index; `from` when there is nothing in between.
    int32_t Int(int32_t from, int32_t end);
    // In [from, last].
    int32_t IntUpTo(int32_t from, int32_t last);

    // Anywhere inside a disc or a ball of radius 1.
    Vec2 InDisc();
    Vec3 InBall();

private:
    uint32_t Next();
    // One of so many numbers from 0 on, at most 2^32.
    uint32_t Pick(uint64_t count);

    uint64_t state;
};

} // namespace engine
