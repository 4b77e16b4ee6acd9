#pragma once

// A chassis on two wheels. It keeps its balance, with a rider or without, and leans into bends; in the air the rider
// turns and tilts it. Once it has crashed, it stays down.

#include "engine/wheels/Chassis.h"

namespace engine {

class Motorcycle final : public Chassis {
public:
    // Degrees.
    float maxLean = 32;
    // Its angular drag when it stands.
    float chassisHorizontalLean = 4;
    // Degrees a step in the air, at full throttle and full steer.
    float forwardTiltForce = 2;
    float turnTiltForce = 2;

    // It lies on its side, or stands on an end.
    bool IsCrashed() const;

private:
    void Steady(float seconds) override;
    void Tilt();
    void Lean();
};

} // namespace engine
