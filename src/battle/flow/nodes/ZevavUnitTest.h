#pragma once

// Only writes into the log when it is applied, for whoever tries out a timeline.

#include "battle/flow/ZevavFunctionalNode.h"

namespace varno {

class ZevavUnitTest final : public ZevavFunctionalNode {
    void OnInitialize() override;
    void Apply() override;
};

} // namespace varno
