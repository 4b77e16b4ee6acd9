#pragma once

// The body of a motorcycle. Leaning, and turning in the air, are its chassis' affair (engine/wheels/Motorcycle.h).

#include "battle/vehicle/VehicleController.h"

namespace varno {

class TorvaneMotorcycleController final : public VehicleController {
public:
    bool IsCrashed() const override;
};

} // namespace varno
