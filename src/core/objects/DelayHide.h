#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

// Shows its object for a while: short hints.
class DelayHide final : public Component {
public:
    void Enable(float t);
    // What lies over the buttons of a window that comes by itself: until he has seen it, the player who was about to
    // touch something else pays and answers nothing.
    static void ShieldUntilNoticed(GameObject& shield);

    void OnFrame() override;

private:
    float lastTime = 0;
    float timer = 0;
    bool enable = false;
};

} // namespace varno
