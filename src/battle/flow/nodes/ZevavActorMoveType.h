#pragma once

// Has a titan that this device moves walk (1) or slide (2). Applied at its end too, it lets him run again.
//
//     moveType = 2; moveSpeed = 18.0;

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavActorMoveType final : public ZevavFunctionalNode {
    enum MoveType : int32_t { Walk = 1, Slide };

    void OnInitialize() override;
    void Apply() override;
    void OnReset() override;
    void Switch(MotionController& motion, bool on) const;

    int32_t moveType = 0;
    float moveSpeed = 0;
    // Whose end is still to come.
    Ref<MotionController> switched;
};

} // namespace varno
