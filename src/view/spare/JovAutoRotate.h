#pragma once

// Turns its object steadily about the vertical.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class JovAutoRotate final : public Component {
public:
    // Degrees a second.
    float angularVelocity = 10;

    void OnFrame() override;
};

} // namespace varno
