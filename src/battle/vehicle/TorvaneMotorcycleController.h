#pragma once

// The body of a motorcycle. Leaning, and turning in the air, are its chassis' affair (engine/wheels/Motorcycle.h).

#include "battle/vehicle/VehicleController.h"

namespace engine {
class Wheel;
}

namespace varno {

class TorvaneMotorcycleController final : public VehicleController {
public:
    // Both turn with the front wheel.
    Ref<GameObject> Fender, SteeringHandlebar;
    Ref<Wheel> frontWheel;

    bool IsCrashed() const override;
    void FrameTick(float deltaTime) override;
};

} // namespace varno
