/*
 * Adds to the common vehicle body what a motorcycle needs: its Motorcycle component tells whether
 * it has crashed, and fender and handlebar are turned after the common frame work.
 */
#include "battle/vehicle/TorvaneMotorcycleController.h"

#include "engine/wheels/Motorcycle.h"
#include "engine/wheels/Wheel.h"

namespace varno {

DESCRIBE(TorvaneMotorcycleController, VehicleController) {
    fields("Fender", &TorvaneMotorcycleController::Fender);
    fields("SteeringHandlebar", &TorvaneMotorcycleController::SteeringHandlebar);
    fields("frontWheel", &TorvaneMotorcycleController::frontWheel);
}

bool TorvaneMotorcycleController::IsCrashed() const { return Object().Get<Motorcycle>()->IsCrashed(); }

// Round the fork, which leans back.
void TorvaneMotorcycleController::FrameTick(float deltaTime) {
    // Practically of unit length (0.8836 + 0.1156 = 0.9992) and about 20 degrees off the vertical.
    constexpr Vec3 fork{0, 0.94f, -0.34f};
    VehicleController::FrameTick(deltaTime);
    for (const Ref<GameObject>& part : {Fender, SteeringHandlebar}) {
        if (part && frontWheel) part->SetLocalRotation(FromAxisAngle(fork, frontWheel->steerAngle));
    }
}

} // namespace varno
