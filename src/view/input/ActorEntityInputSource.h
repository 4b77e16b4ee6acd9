#pragma once

// The move stick, as the motion controller of the player's titan reads it.

#include "engine/actor/MotionController.h"

namespace varno {

class ActorEntityInputSource final : public engine::InputSource {
public:
    void SetMovementXY(engine::Vec2 to) { movement = to; }
    float MovementX() const override { return IsEnabled ? movement.x : 0; }
    float MovementY() const override { return IsEnabled ? movement.y : 0; }

    bool IsEnabled = true;

private:
    engine::Vec2 movement{};
};

} // namespace varno
