#pragma once

#include "engine/math/Math.h"
#include "ui/UIComponent.h"

namespace varno {

// Turns its object in steps: a sign that something is being loaded.
class WaitingWidget final : public UIComponent {
public:
    static constexpr float DefaultInterval = 0.2f; // seconds
    static constexpr float DefaultAngle = -45;     // degrees

    void StartRotate(float interval = DefaultInterval, float angle = DefaultAngle);

    void OnFrame() override;

private:
    Vec3 deltaRotation;
    float rotateInterval = 0;
    float curTime = 0;
    bool isStart = false;
};

} // namespace varno
