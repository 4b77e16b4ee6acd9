#pragma once

#include "battle/handler/JovEntityState.h"

namespace varno {

// Picking something up, which has no motion yet: it ends as soon as it begins.
class JovPickupState final : public JovEntityState {
public:
    JovPickupState() : JovEntityState({.autoStart = false}) {}

private:
    void OnStartState() override;
};

} // namespace varno
