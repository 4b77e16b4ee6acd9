#pragma once

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

// A circle on the ground, in metres. The second number of its position is the world's z.
class AreaCircle {
public:
    // The fraction counts from 0 to 1.
    void Lerp(const AreaCircle& a, const AreaCircle& b, float f) {
        position = engine::Lerp(a.position, b.position, f);
        radius = engine::Lerp(a.radius, b.radius, f);
    }
    bool Contains(Vec2 place) const { return glm::distance(place, position) <= radius; }

    Vec2 position{0};
    float radius = 0;
};

} // namespace varno
