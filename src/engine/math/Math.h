#pragma once

// The game's space: x right, y up, z forward, left-handed. Angles are degrees. Euler angles turn about z, then x,
// then y: positive pitch (x) looks down, positive yaw (y) turns z towards x.

#include <glm/ext/vector_float2.hpp>
#include <glm/ext/vector_float3.hpp>
#include <glm/ext/vector_float4.hpp>
#include <glm/geometric.hpp>
#include <glm/gtc/quaternion.hpp>

#include <optional>
#include <string_view>

namespace engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;
using Quat = glm::quat;

struct Color {
    float r = 1, g = 1, b = 1, a = 1;
    bool operator==(const Color&) const = default;
};
// Written "#RRGGBB" or "#RRGGBBAA".
std::optional<Color> ColorFromHex(std::string_view text);

constexpr float Pi = 3.14159265358979f;
constexpr float DegreesToRadians = Pi / 180;
constexpr float RadiansToDegrees = 180 / Pi;

inline const Vec3 Right{1, 0, 0};
inline const Vec3 Up{0, 1, 0};
inline const Vec3 Forward{0, 0, 1};

// Vectors. Normalising zero gives zero.
Vec2 Normalize(Vec2 vector);
Vec3 Normalize(Vec3 vector);
float Angle(Vec3 from, Vec3 to);
float SignedAngle(Vec3 from, Vec3 to, Vec3 axis);
Vec3 Project(Vec3 vector, Vec3 onto);
Vec3 ProjectOnPlane(Vec3 vector, Vec3 normal);
Vec3 Reflect(Vec3 direction, Vec3 normal);
Vec3 ClampLength(Vec3 vector, float length);

// Rotations.
Quat FromEuler(Vec3 degrees);
inline Quat FromEuler(float x, float y, float z) { return FromEuler(Vec3(x, y, z)); }
// Each angle in [0, 360).
Vec3 ToEuler(Quat rotation);
Quat FromAxisAngle(Vec3 axis, float degrees);
// Forward along the first, up as near as can be to the second. No direction is no rotation.
Quat LookRotation(Vec3 forward, Vec3 up = Up);
// The shortest turn that takes one direction to the other.
Quat FromToRotation(Vec3 from, Vec3 to);
float Angle(Quat from, Quat to);
Quat Normalize(Quat rotation);

// Between two values. The factor is clamped to 0..1 but for the forms that say otherwise.
float Clamp01(float value);
float Lerp(float from, float to, float factor);
float LerpUnclamped(float from, float to, float factor);
float InverseLerp(float from, float to, float value);
Vec2 Lerp(Vec2 from, Vec2 to, float factor);
Vec3 Lerp(Vec3 from, Vec3 to, float factor);
Vec3 LerpUnclamped(Vec3 from, Vec3 to, float factor);
Color Lerp(Color from, Color to, float factor);
// Rotations take the shortest way: Lerp blends and normalises, Slerp keeps the speed even.
Quat Lerp(Quat from, Quat to, float factor);
Quat LerpUnclamped(Quat from, Quat to, float factor);
Quat Slerp(Quat from, Quat to, float factor);
Quat SlerpUnclamped(Quat from, Quat to, float factor);
float LerpAngle(float from, float to, float factor);

// Towards a value by at most a step, without passing it.
float MoveTowards(float from, float to, float step);
float MoveTowardsAngle(float from, float to, float step);
Vec3 MoveTowards(Vec3 from, Vec3 to, float step);
Quat RotateTowards(Quat from, Quat to, float degrees);

// Critically damped: comes to rest at the target in about `time`, without overshooting. The caller keeps `velocity`
// between frames. A frame time of 0 changes nothing.
float SmoothDamp(float from, float to, float& velocity, float time, float frameTime, float maxSpeed = 1e30f);
float SmoothDampAngle(float from, float to, float& velocity, float time, float frameTime, float maxSpeed = 1e30f);
Vec3 SmoothDamp(Vec3 from, Vec3 to, Vec3& velocity, float time, float frameTime, float maxSpeed = 1e30f);

// The signed difference of two angles, in (-180, 180].
float DeltaAngle(float from, float to);
// Into [0, length).
float Repeat(float value, float length);

} // namespace engine
