#pragma once

// Has a titan that this device moves make a motion.
//
//     animName = 'Melee'; rParameter = 0; rForm = 1;

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavAnimator final : public ZevavFunctionalNode {
    void OnInitialize() override;
    void Apply() override;

    std::string animName;
    int32_t rParameter = 0;
    int32_t animForm = 0;
};

} // namespace varno
