#include "engine/math/Math.h"

#include <algorithm>
#include <charconv>
#include <cmath>

namespace engine {

std::optional<Color> ColorFromHex(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return {};
    uint32_t number = 0;
    const char* const end = text.data() + text.size();
    if (std::from_chars(text.data() + 1, end, number, 16).ptr != end) return {};
    if (text.size() == 7) number = number << 8 | 0xFF;
    const auto part = [&](int shift) { return static_cast<float>(number >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

namespace {
// Zero has no direction, and neither has what is endless or not a number.
template<class T> T Unit(const T& value, const T& otherwise) {
    float length = glm::length(value);
    return length > 1e-20f && std::isfinite(length) ? value / length : otherwise;
}

// Of two quaternions for the same rotation, the one on the shorter way from the other.
Quat NearTo(Quat from, Quat rotation) { return glm::dot(from, rotation) < 0 ? -rotation : rotation; }

// A step of a critically damped spring, for numbers and vectors alike.
template<class T> T Damp(T from, T to, T& velocity, float time, float frameTime, float maxSpeed) {
    if (!(frameTime > 0)) return from;
    time = std::max(time, 1e-4f);
    // A target further off than the highest speed allows pulls as if it were nearer.
    T way = to - from;
    float length = glm::length(way), reach = maxSpeed * time;
    T pull = length > reach ? way * (reach / length) : way;

    float stiffness = 2 / time;
    // Close to exp(-x). The game's wheels and bars are tuned to this curve and stop where it says.
    float x = stiffness * frameTime;
    float fading = 1 / (1 + x + 0.48f * x * x + 0.235f * x * x * x);
    T drift = (velocity - stiffness * pull) * frameTime;
    T reached = from + pull + (drift - pull) * fading;
    if (glm::dot(way, reached - to) > 0) {
        velocity = T(0);
        return to;
    }
    velocity = (velocity - stiffness * drift) * fading;
    return reached;
}
} // namespace

Vec2 Normalize(Vec2 vector) { return Unit(vector, Vec2(0)); }

Vec3 Normalize(Vec3 vector) { return Unit(vector, Vec3(0)); }

float Angle(Vec3 from, Vec3 to) {
    from = Normalize(from);
    to = Normalize(to);
    return std::atan2(glm::length(glm::cross(from, to)), glm::dot(from, to)) * RadiansToDegrees;
}

float SignedAngle(Vec3 from, Vec3 to, Vec3 axis) {
    float angle = Angle(from, to);
    return glm::dot(axis, glm::cross(from, to)) < 0 ? -angle : angle;
}

Vec3 Project(Vec3 vector, Vec3 onto) {
    onto = Normalize(onto);
    return onto * glm::dot(vector, onto);
}

Vec3 ProjectOnPlane(Vec3 vector, Vec3 normal) { return vector - Project(vector, normal); }

Vec3 Reflect(Vec3 direction, Vec3 normal) { return glm::reflect(direction, Normalize(normal)); }

Vec3 ClampLength(Vec3 vector, float length) {
    return glm::length(vector) > length ? Normalize(vector) * length : vector;
}

Quat Normalize(Quat rotation) { return Unit(rotation, Quat(1, 0, 0, 0)); }

Quat FromAxisAngle(Vec3 axis, float degrees) {
    float half = degrees * DegreesToRadians / 2;
    Vec3 part = Normalize(axis) * std::sin(half);
    return Normalize(Quat(std::cos(half), part.x, part.y, part.z));
}

Quat FromEuler(Vec3 degrees) {
    return FromAxisAngle(Up, degrees.y) * FromAxisAngle(Right, degrees.x) * FromAxisAngle(Forward, degrees.z);
}

Vec3 ToEuler(Quat rotation) {
    rotation = Normalize(rotation);
    Vec3 right = rotation * Right, up = rotation * Up, forward = rotation * Forward;
    float level = std::hypot(forward.x, forward.z);
    // Straight up or down, yaw and roll turn about the same line: all of it is read as yaw.
    float yaw = level > 1e-5f ? std::atan2(forward.x, forward.z) : std::atan2(-right.z, right.x);
    float pitch = std::atan2(-forward.y, level);
    // What is left once the yaw is taken back. Stays exact near the poles, where reading it off directly does not.
    float s = std::sin(yaw), c = std::cos(yaw);
    float roll = std::atan2(up.z * s - up.x * c, right.x * c - right.z * s);
    Vec3 degrees = Vec3(pitch, yaw, roll) * RadiansToDegrees;
    return {Repeat(degrees.x, 360), Repeat(degrees.y, 360), Repeat(degrees.z, 360)};
}

Quat LookRotation(Vec3 forward, Vec3 up) {
    forward = Normalize(forward);
    Vec3 side = glm::cross(Normalize(up), forward);
    // Along the line of `up` any side would do: take the one that the shortest turn leads to.
    if (glm::length(side) < 1e-5f) return FromToRotation(Forward, forward);
    Vec3 right = Normalize(side);
    return Normalize(glm::quat_cast(glm::mat3(right, glm::cross(forward, right), forward)));
}

Quat FromToRotation(Vec3 from, Vec3 to) { return Quat(Normalize(from), Normalize(to)); }

float Angle(Quat from, Quat to) {
    Quat turn = glm::conjugate(Normalize(from)) * Normalize(to);
    return 2 * std::atan2(glm::length(Vec3(turn.x, turn.y, turn.z)), std::abs(turn.w)) * RadiansToDegrees;
}

// NaN becomes 0.
float Clamp01(float value) { return std::min(std::max(0.0f, value), 1.0f); }

float LerpUnclamped(float from, float to, float factor) { return from + (to - from) * factor; }

float Lerp(float from, float to, float factor) { return LerpUnclamped(from, to, Clamp01(factor)); }

float InverseLerp(float from, float to, float value) { return from == to ? 0 : Clamp01((value - from) / (to - from)); }

Vec2 Lerp(Vec2 from, Vec2 to, float factor) { return from + (to - from) * Clamp01(factor); }

Vec3 LerpUnclamped(Vec3 from, Vec3 to, float factor) { return from + (to - from) * factor; }

Vec3 Lerp(Vec3 from, Vec3 to, float factor) { return LerpUnclamped(from, to, Clamp01(factor)); }

Color Lerp(Color from, Color to, float factor) {
    return {Lerp(from.r, to.r, factor), Lerp(from.g, to.g, factor), Lerp(from.b, to.b, factor),
            Lerp(from.a, to.a, factor)};
}

Quat LerpUnclamped(Quat from, Quat to, float factor) {
    return Normalize(from * (1 - factor) + NearTo(from, to) * factor);
}

Quat Lerp(Quat from, Quat to, float factor) { return LerpUnclamped(from, to, Clamp01(factor)); }

Quat SlerpUnclamped(Quat from, Quat to, float factor) {
    return Normalize(glm::slerp(Normalize(from), Normalize(to), factor));
}

Quat Slerp(Quat from, Quat to, float factor) { return SlerpUnclamped(from, to, Clamp01(factor)); }

float LerpAngle(float from, float to, float factor) { return from + DeltaAngle(from, to) * Clamp01(factor); }

float MoveTowards(float from, float to, float step) {
    return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}

float MoveTowardsAngle(float from, float to, float step) {
    float way = DeltaAngle(from, to);
    return std::abs(way) <= step ? to : from + std::copysign(step, way);
}

Vec3 MoveTowards(Vec3 from, Vec3 to, float step) {
    return glm::distance(from, to) <= step ? to : from + Normalize(to - from) * step;
}

Quat RotateTowards(Quat from, Quat to, float degrees) {
    float angle = Angle(from, to);
    return angle <= degrees ? to : SlerpUnclamped(from, to, degrees / angle);
}

float SmoothDamp(float from, float to, float& velocity, float time, float frameTime, float maxSpeed) {
    return Damp(from, to, velocity, time, frameTime, maxSpeed);
}

float SmoothDampAngle(float from, float to, float& velocity, float time, float frameTime, float maxSpeed) {
    return Damp(from, from + DeltaAngle(from, to), velocity, time, frameTime, maxSpeed);
}

Vec3 SmoothDamp(Vec3 from, Vec3 to, Vec3& velocity, float time, float frameTime, float maxSpeed) {
    return Damp(from, to, velocity, time, frameTime, maxSpeed);
}

float DeltaAngle(float from, float to) {
    float way = Repeat(to - from, 360);
    return way > 180 ? way - 360 : way;
}

float Repeat(float value, float length) {
    float rest = std::fmod(value, length);
    if (rest < 0) rest += length;
    // A tiny negative rest rounds up to the whole length; a length of 0 leaves no number at all.
    return rest < length ? rest : 0;
}

} // namespace engine
