#pragma once

// An explosion, which is the milder the farther from its middle one stands.

#include "engine/math/Math.h"

namespace practice {

struct Blast {
    float DamageAt(engine::Vec3 place, bool isDirectHit) const {
        if (isDirectHit || radius <= innerRadius) return damage;
        const float outwards = (glm::distance(place, middle) - innerRadius) / (radius - innerRadius);
        return damage * (1 - lostAtTheRim * engine::Clamp01(outwards));
    }

    // Whom a client reports may have moved on since.
    bool Reaches(engine::Vec3 place) const {
        constexpr float metresOfTheWay = 15;
        return radius <= 0 || glm::distance(place, middle) <= radius + metresOfTheWay;
    }

    engine::Vec3 middle{};
    float damage = 0;
    float innerRadius = 0;
    float radius = 0;
    float lostAtTheRim = 0;
};

} // namespace practice
