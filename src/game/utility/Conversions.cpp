/*
 * Converts directions, places and distances with pure functions that keep no state.
 */
#include "game/utility/Conversions.h"

#include "engine/object/GameObject.h"

#include <cmath>

namespace varno::JovUtility {

YawPitch Vec3ToYawPitch(Vec3 direction) {
    const Vec3 thousandths = ToEuler(LookRotation(direction)) * DegreesToRadians * 1000.0f;
    return {static_cast<int16_t>(ToInteger(thousandths.y)), static_cast<int16_t>(ToInteger(thousandths.x))};
}

Vec3 YawPitch2Forward(int16_t yaw, int16_t pitch) {
    return FromEuler(Vec3(pitch, yaw, 0) / 1000.0f * RadiansToDegrees) * Forward;
}

// The side is decided by right: a target 30 degrees off gives 330 on the right and 30 on the other
// side. Straight ahead stays 0.
float CalculateAngle(Vec3 from, Vec3 to, Vec3 right) {
    return Angle(right, to) < 90 ? 360 - Angle(from, to) : Angle(from, to);
}

Vec3 ClampVector3(Vec3 vector) {
    return Vec3(ToInteger(vector.x * 1000), ToInteger(vector.y * 1000), ToInteger(vector.z * 1000)) / 1000.0f;
}

float InputAxisRound(float val) {
    // The limits belong to the upper step: 0.45 gives 0.5, 0.75 gives 1, and -0.6 gives -0.5.
    if (std::abs(val) < 0.45f) return 0;
    return std::copysign(std::abs(val) < 0.75f ? 0.5f : 1.0f, val);
}

// Halfway, at 55, the scale is 3.
float Distance2Scale(float distance) { return Lerp(1.0f, 5.0f, InverseLerp(10, 100, distance)); }

std::string GetObjectPath(const Ref<GameObject>& selectChild) {
    if (!selectChild) return {};
    const Ref<GameObject> parent = selectChild->Parent();
    return parent ? GetObjectPath(parent) + "/" + selectChild->Name() : selectChild->Name();
}

} // namespace varno::JovUtility
