#pragma once

// On a vehicle's body: the fire of one that is nearly done for, its explosion, and the wreck.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class JovVehicleEffect final : public Component {
public:
    Ref<GameObject> mBurningPoint;
    int32_t wheelCount = 4;

    void PlayBurningEffect();
    void StopBurning();
    // Without the effect it only turns black.
    void PlayExplosion(bool bPlayEfx);

private:
    Ref<GameObject> mBurningEfx;
};

} // namespace varno
