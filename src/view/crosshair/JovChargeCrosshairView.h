#pragma once

// A crosshair that also shows how far its weapon has charged.

#include "view/crosshair/JovCrosshairView.h"

#include <vector>

namespace varno {

class JovChargeCrosshairView final : public JovCrosshairView {
public:
    std::vector<Ref<Image>> mFills;

    void SetFill(float amount);

private:
    void Paint(Color color) override;
};

} // namespace varno
