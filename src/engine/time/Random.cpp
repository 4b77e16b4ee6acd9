#include "engine/time/Random.h"

namespace engine {

Random& Random::Shared() {
    static Random shared;
    return shared;
}

// The state counts up in steps of the golden ratio, so no seed is a bad one; what comes out is its bits well mixed.
uint32_t Random::Next() {
    state += 0x9E3779B97F4A7C15;
    uint64_t mixed = state;
    mixed = (mixed ^ (mixed >> 30)) * 0xBF58476D1CE4E5B9;
    mixed = (mixed ^ (mixed >> 27)) * 0x94D049BB133111EB;
    return static_cast<uint32_t>(mixed >> 32);
}

uint32_t Random::Pick(uint64_t count) { return static_cast<uint32_t>((Next() * count) >> 32); }

// A float holds 24 bits.
float Random::Float() { return static_cast<float>(Next() >> 8) * 0x1p-24f; }

int32_t Random::Int(int32_t from, int32_t end) { return end > from ? IntUpTo(from, end - 1) : from; }

int32_t Random::IntUpTo(int32_t from, int32_t last) {
    if (last <= from) return from;
    const int64_t count = int64_t(last) - from + 1;
    return static_cast<int32_t>(from + int64_t(Pick(static_cast<uint64_t>(count))));
}

// Tries until a point lies inside. Sine and cosine would come out differently on some machines.
Vec2 Random::InDisc() {
    while (true) {
        const float x = Float(-1, 1), y = Float(-1, 1);
        if (x * x + y * y <= 1) return {x, y};
    }
}

Vec3 Random::InBall() {
    while (true) {
        const float x = Float(-1, 1), y = Float(-1, 1), z = Float(-1, 1);
        if (x * x + y * y + z * z <= 1) return {x, y, z};
    }
}

} // namespace engine
