#pragma once

// Directions, places and sizes in the forms in which they travel and are shown.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <cstdint>
#include <string>

namespace engine {
class GameObject;
} // namespace engine

namespace varno::JovUtility {

// A direction as it travels: thousandths of a radian, from 0 to 6283.
struct YawPitch {
    int16_t yaw = 0, pitch = 0;
};
YawPitch Vec3ToYawPitch(Vec3 direction);
Vec3 YawPitch2Forward(int16_t yaw, int16_t pitch);
// From 0 to 360 degrees, turning away from the right.
float CalculateAngle(Vec3 from, Vec3 to, Vec3 right);

// Cut to whole millimetres.
Vec3 ClampVector3(Vec3 vector);
// How much larger something is drawn, to be seen from so far.
float Distance2Scale(float distance);

// ---- Not needed at the moment

// To 0, a half or a whole, with its sign.
float InputAxisRound(float val);
// "Root/Child/Object"
std::string GetObjectPath(const Ref<GameObject>& selectChild);

} // namespace varno::JovUtility
