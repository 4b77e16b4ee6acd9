#pragma once

// The shadows that houses and trees throw on one part of the terrain. A solid is convex, and so is its shadow: it
// becomes a patch, once, and costs no more than a road.

#include "engine/land/Patch.h"
#include "engine/physics/TerrainCollider.h"

namespace engine {

class Model;
struct Solid;

class Shadows {
public:
    // Asks all renderers. The part is measured from the terrain's corner; the further away it is seen from, the
    // larger a thing must be to count.
    Shadows(const TerrainCollider& ground, Vec3 toSun, const Bounds& part, float seenFrom);
    const std::vector<Patch>& Patches() const { return patches; }

    // Whether the shadow of this ball may fall on the part.
    bool Reach(Vec3 center, float radius) const;
    void Add(const Model& model, const glm::mat4& toWorld);

private:
    Vec2 Landing(Vec3 point) const;

    const TerrainCollider& ground;
    Vec3 toSun;
    Bounds part;
    float seenFrom;
    std::vector<Patch> patches;
};

} // namespace engine
