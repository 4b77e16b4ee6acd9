/*
 * Moves a float from a start to a target over a given time, and a vector as three such floats in
 * step. Ready sets the way and Start also sets it going; Update adds up the time itself, while
 * ManualUpdate is told it. Both end in HandleTime, which works out the value afresh from start,
 * target and the share of time passed, so no rounding errors pile up.
 */
#include "core/time/StaticLerp.h"

#include <cmath>

namespace varno {

namespace {

// A quarter of the way in time, 0.25, gives about 0.06 for Curve, 0.5 for Curve2 and 0.15 for
// Curve3. All of them keep 0 at 0 and 1 at 1.
float Shaped(EStaticLerpMode mode, float part) {
    switch (mode) {
    case EStaticLerpMode::Curve:
        return part * part;
    case EStaticLerpMode::Curve2:
        return std::sqrt(part);
    case EStaticLerpMode::Curve3:
        return (std::sin((part - 0.5f) * Pi) + 1) / 2;
    default:
        return part;
    }
}

} // namespace

void StaticLerpFloat::Start(EStaticLerpMode mode, float start, float target, float time) {
    Ready(mode, start, target, time);
    isStart = true;
}

void StaticLerpFloat::Ready(EStaticLerpMode mode, float start, float target, float time) {
    // While it moves, the given start is ignored: on its way from 0 to 10 and now at 4, it sets
    // out from 4.
    if (!isStart) curValue = preValue = start;
    startValue = curValue;
    targetValue = target;
    lerpMode = mode;
    lerpTime = time;
    curTime = 0;
}

void StaticLerpFloat::Update(float deltaTime) {
    if (!isStart) return;
    curTime += deltaTime;
    HandleTime(curTime);
}

void StaticLerpFloat::ManualUpdate(float target, float time) {
    targetValue = target;
    HandleTime(time);
    curTime = time;
    // Once the time is over, both values are the same, so their difference shows no more movement.
    if (time > lerpTime) preValue = curValue;
}

void StaticLerpFloat::HandleTime(float time) {
    preValue = curValue;
    // Without a length it is at the target at once, and nothing is divided by zero.
    const float part = lerpTime > 0 ? Clamp01(time / lerpTime) : 1;
    curValue = LerpUnclamped(startValue, targetValue, Shaped(lerpMode, part));
    // Exactly at the end it still counts as started; only time beyond that stops it.
    if (time <= lerpTime) return;
    curValue = targetValue;
    isStart = false;
}

void StaticLerpVec3::Start(EStaticLerpMode mode, Vec3 start, Vec3 target, float time) {
    for (int i = 0; i < 3; ++i) parts[i].Start(mode, start[i], target[i], time);
}

void StaticLerpVec3::Ready(EStaticLerpMode mode, Vec3 start, Vec3 target, float time) {
    for (int i = 0; i < 3; ++i) parts[i].Ready(mode, start[i], target[i], time);
}

void StaticLerpVec3::Stop() {
    for (StaticLerpFloat& part : parts) part.Stop();
}

void StaticLerpVec3::Update(float deltaTime) {
    for (StaticLerpFloat& part : parts) part.Update(deltaTime);
}

void StaticLerpVec3::ManualUpdate(Vec3 target, float time) {
    for (int i = 0; i < 3; ++i) parts[i].ManualUpdate(target[i], time);
}

Vec3 StaticLerpVec3::TargetValue() const {
    return {parts[0].TargetValue(), parts[1].TargetValue(), parts[2].TargetValue()};
}

Vec3 StaticLerpVec3::CurValue() const { return {parts[0].CurValue(), parts[1].CurValue(), parts[2].CurValue()}; }

void StaticLerpVec3::SetCurValue(Vec3 value) {
    for (int i = 0; i < 3; ++i) parts[i].SetCurValue(value[i]);
}

Vec3 StaticLerpVec3::PreValue() const { return {parts[0].PreValue(), parts[1].PreValue(), parts[2].PreValue()}; }

} // namespace varno
