#pragma once

// Rattles the view, when this device moves the caller.
//
//     amount = 4.0; shake_duration = 1.0; lerp_coe = 0.2;

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavCameraShake final : public ZevavFunctionalNode {
    void OnInitialize() override;
    void Apply() override;

    float m_amount = 0;
    float shakeDuration = 0;
    float lerpCoe = 0;
};

} // namespace varno
