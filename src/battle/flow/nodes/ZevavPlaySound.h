#pragma once

// Plays a row of the table Sound on its caller.
//
//     soundEfx = 18;

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavPlaySound final : public ZevavFunctionalNode {
    void OnInitialize() override;
    void Apply() override;

    int32_t soundRid = 0;
};

} // namespace varno
