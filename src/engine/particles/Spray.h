#pragma once

// One kind of particle of a ParticleSystem: when they come, where they fly and how they look.
//
//     { count: 8, life: 0.6, speed: 5, spread: [0, 40], rise: -9, form: Chip, size: [0.1, 0.1], colors: [stone] }
//     { rate: 10, during: 3, life: 2, direction: [0, 1, 0], speed: 1, size: [0.3, 1], colors: [dark, grey] }
//
// Life, speed and size are those of the greatest; the others have somewhat less.

#include "engine/model/Palette.h"

namespace engine {

struct Spray {
    // A rough ball; a cube; a spike that points the way it was thrown; a splash that lies flat in the object's x and y.
    enum class Form { Puff, Chip, Spark, Mark };

    // After the delay so many at once, then so many a second: for a while, or for as long as the system loops.
    float delay = 0;
    int32_t count = 0;
    float rate = 0;
    float during = 0;
    float life = 1;

    // In the object's own measures. They begin within the radius, and leave at an angle to the direction that lies
    // between the two of `spread`: [0, 180] is a ball, [90, 90] a ring.
    Vec3 at{0};
    float radius = 0;
    Vec3 direction = Forward;
    Vec2 spread{0};
    float speed = 0;
    // With it they come to rest after speed / drag metres.
    float drag = 0;
    // Acceleration towards the sky.
    float rise = 0;
    // They stay behind when the object moves on.
    bool inWorld = false;

    Form form = Form::Puff;
    // At first and at last.
    Vec2 size{1};
    // So many times as long as wide.
    float stretch = 1;
    // One after the other, over their life.
    std::vector<Paint> colors;
    // From 0 to 1: needs no light.
    float glow = 0;

    static void Describe(Fields<Spray>& fields);

    float WayAfter(float seconds) const;
    // They end by shrinking to nothing.
    float SizeAt(float age, float ownLife) const;
    Paint ColorAt(float partOfLife) const;
};

} // namespace engine
