#pragma once

// Flat paint on the terrain, with sharp edges: a piece of a road, a marking, a field. A file of them, little-endian:
//
//     u32 count; each: u8 red, green, blue, u8 corners, f32 seenTo, then f32 x, z for each corner

#include "engine/math/Math.h"

#include <string>
#include <vector>

namespace engine {

struct Patch {
    // Convex, running either way round; from the terrain's corner.
    Patch(std::vector<Vec2> outline, Vec3 color, float seenTo = 0);
    // None when the file is damaged.
    static std::vector<Patch> ReadAll(const std::string& file);

    // Above 0 on the inner side of an edge.
    float Inside(size_t edge, Vec2 point) const;
    bool Contains(Vec2 point) const;
    bool Touches(Vec2 low, Vec2 high) const;

    std::vector<Vec2> corners;
    Vec2 lowest{0}, highest{0};
    Vec3 color{0};
    // Roughly, in metres; 0 for always.
    float seenTo = 0;
};

} // namespace engine
