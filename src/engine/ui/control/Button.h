#pragma once

// Calls whoever listens when it is clicked.

#include "engine/base/Delegate.h"
#include "engine/ui/control/Control.h"

namespace engine {

class Button final : public Control, public TakesClick {
public:
    Delegate<> clicked;

    void OnPointerClick(PointerEvent&) override { clicked(); }
};

} // namespace engine
