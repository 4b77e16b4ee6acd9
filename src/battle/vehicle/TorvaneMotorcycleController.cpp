#include "battle/vehicle/TorvaneMotorcycleController.h"

#include "engine/wheels/Motorcycle.h"

namespace varno {

DESCRIBE(TorvaneMotorcycleController, VehicleController) {}

bool TorvaneMotorcycleController::IsCrashed() const { return Object().Get<Motorcycle>()->IsCrashed(); }

} // namespace varno
