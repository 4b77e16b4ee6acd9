#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

// Removes its object after a while: effects, smoke.
class AutoDestroy final : public Component {
public:
    // Counts anew. An object that comes from the pool again waits for this.
    void SetTime(float time);

    // Back to the ObjectPool that it came from, or gone for good.
    bool useObjPool = true;
    float LastTime = 0;

    void OnFrame() override;

private:
    float timer = 0;
    bool destroyed = false;
};

} // namespace varno
