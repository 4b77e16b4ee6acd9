#pragma once

// Takes a body along a way, through the world as it stands.
//
// The body is a capsule that hovers a step above its feet, so that it passes over what is low enough to step on. It
// goes in pieces shorter than it is thick; after each it is pushed out of whatever it is in, and a ray finds the ground
// for its feet. To sweep it instead would stop it at every seam, and lose it as soon as it began a hair inside a wall.

#include "engine/physics/Clearance.h"

#include <array>

namespace engine {

struct Walker {
    // Seen from the feet, along the axes of the world.
    Clearance::Capsule body;
    float stepHeight = 0;
    // Of the normal of the steepest ground that can be stood on.
    float leastUpness = 0;
    // How far it follows ground that drops away under it.
    float snapDistance = 0;
    // A jump does not end on what it brushes on the way up.
    bool rising = false;

    Vec3 feet;
    bool grounded = false;
    Vec3 groundNormal = Up;
    bool hitCeiling = false;

    std::array<Clearance::Obstacle, 12> room{};

    void Go(const Clearance& world, Vec3 way);

private:
    void GoPiece(const Clearance& world, Vec3 piece);
    // False when it is still being pushed about.
    bool GetClear(const Clearance& world, float mayRise, Vec3 before);
    float DepthInOthersAt(const Clearance& world, Vec3 place);
    std::span<Clearance::Obstacle> ObstaclesAt(const Clearance& world, Vec3 place);
    float DepthAt(const Clearance& world, Vec3 place);
    bool IsWedged(const Clearance& world);
    void FindGround(const Clearance& world);
    std::optional<Hit> GroundUnder(const Clearance& world, Vec3 offset) const;
    std::optional<Hit> GroundAtRim(const Clearance& world) const;
};

} // namespace engine
