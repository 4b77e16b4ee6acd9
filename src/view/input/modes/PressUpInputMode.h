#pragma once

// Aims for as long as it is pressed, and fires when it is let go.

#include "view/input/modes/PressStateInputMode.h"

namespace varno {

class PressUpInputMode : public PressStateInputMode {
public:
    void Update(float deltaTime) override {
        if (isPressed) ManualAim(true);
        PressStateInputMode::Update(deltaTime);
    }

protected:
    void Up() override { Shoot(); }
};

} // namespace varno
