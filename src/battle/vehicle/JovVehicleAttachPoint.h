#pragma once

// Where a titan carries its weapons, as its row says.

#include "battle/entity/JovAbstractAttachPoint.h"

namespace varno {

class JovVehicleAttachPoint final : public JovAbstractAttachPoint {
public:
    explicit JovVehicleAttachPoint(JovAbstractPlayer& owner);
};

} // namespace varno
