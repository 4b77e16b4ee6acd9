#pragma once

// What stands in the way of somebody who moves by himself: the solid colliders that his own would bump into. None of
// these questions asks for memory.

#include "engine/physics/Physics.h"

#include <span>

namespace engine {

class Clearance {
public:
    explicit Clearance(const Collider& own, uint32_t layers = Layers::All) : own(own), layers(layers) {}

    struct Capsule {
        // The middles of its two half spheres.
        Vec3 one, other;
        float radius = 0;
    };
    // Something that reaches into a capsule, and the shortest way to get clear of it.
    struct Obstacle {
        Vec3 out;
        float depth = 0;
        // Somebody who moves by himself too, and is no thicker.
        bool isAlike = false;
    };
    // The part of `room` that was filled.
    std::span<Obstacle> ObstaclesIn(const Capsule& capsule, std::span<Obstacle> room) const;
    std::optional<Hit> CastRay(Vec3 from, Vec3 direction, float length) const;

private:
    const Collider& own;
    uint32_t layers = Layers::All;
};

} // namespace engine
