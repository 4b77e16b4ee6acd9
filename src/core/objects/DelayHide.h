#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

// Shows its object for a while: short hints.
class DelayHide final : public Component {
public:
    void Enable(float t);

    void OnFrame() override;

private:
    float lastTime = 0;
    float timer = 0;
    bool enable = false;
};

} // namespace varno
