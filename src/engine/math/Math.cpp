#include "engine/math/Math.h"

#include <algorithm>
#include <cmath>

namespace engine {

Vec2 Normalize(Vec2 vector) {
    float length = glm::length(vector);
    return length > 1e-20f ? vector / length : Vec2();
}

Vec3 Normalize(Vec3 vector) {
    float length = glm::length(vector);
    return length > 1e-20f ? vector / length : Vec3();
}

Quat Normalize(Quat rotation) {
    float length = glm::length(rotation);
    return length > 1e-20f ? rotation / length : Quat(1, 0, 0, 0);
}

Quat FromAxisAngle(Vec3 axis, float degrees) {
    float half = degrees * DegreesToRadians / 2;
    Vec3 part = Normalize(axis) * std::sin(half);
    return Normalize(Quat(std::cos(half), part.x, part.y, part.z));
}

Quat FromEuler(Vec3 degrees) {
    return FromAxisAngle(Up, degrees.y) * FromAxisAngle(Right, degrees.x) * FromAxisAngle(Forward, degrees.z);
}

} // namespace engine
