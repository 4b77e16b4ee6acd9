#pragma once

// Numbers and vectors that glide to a new value. One that is started again on its way goes on from where it is.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <array>

namespace varno {

enum class EStaticLerpMode {
    Linear,
    Curve,  // slowly away
    Curve2, // slowly there
    Curve3  // both
};

class StaticLerpFloat {
public:
    void Start(EStaticLerpMode mode, float start, float target, float time);
    // The same, but stays still or goes on moving.
    void Ready(EStaticLerpMode mode, float start, float target, float time);
    void Stop() { isStart = false; }
    // The next update ends it.
    void PlayToEnd() { curTime = lerpTime; }

    void Update(float deltaTime);
    // For whoever keeps the time, and may move the target meanwhile.
    void ManualUpdate(float target, float time);

    bool IsStart() const { return isStart; }
    float CurTime() const { return curTime; }
    float TargetValue() const { return targetValue; }
    float CurValue() const { return curValue; }
    void SetCurValue(float value) { curValue = value; }
    // Before the last update.
    float PreValue() const { return preValue; }

private:
    void HandleTime(float time);

    EStaticLerpMode lerpMode = EStaticLerpMode::Linear;
    float startValue = 0, targetValue = 0;
    float curValue = 0, preValue = 0;
    float curTime = 0, lerpTime = 0;
    bool isStart = false;
};

class StaticLerpVec3 {
public:
    void Start(EStaticLerpMode mode, Vec3 start, Vec3 target, float time);
    void Ready(EStaticLerpMode mode, Vec3 start, Vec3 target, float time);
    void Stop();
    void Update(float deltaTime);
    void ManualUpdate(Vec3 target, float time);

    bool IsStart() const { return parts[0].IsStart(); }
    float CurTime() const { return parts[0].CurTime(); }
    Vec3 TargetValue() const;
    Vec3 CurValue() const;
    void SetCurValue(Vec3 value);
    Vec3 PreValue() const;

private:
    std::array<StaticLerpFloat, 3> parts;
};

} // namespace varno
