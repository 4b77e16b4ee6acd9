#pragma once

// The part of the world that a camera sees.

#include "engine/math/Math.h"

#include <array>

namespace engine {

class Camera;

class Frustum {
public:
    Frustum() = default;
    explicit Frustum(const Camera& camera);

    // Near its edges the answer may be yes for a ball that is just outside.
    bool Sees(Vec3 center, float radius) const;

private:
    Vec3 eye{0};
    // Around the eye, facing inwards.
    std::array<Vec4, 6> planes{};
};

} // namespace engine
