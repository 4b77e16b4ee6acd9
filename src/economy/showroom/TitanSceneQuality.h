#pragma once

// Fits the hangar to the player's choice of quality, once, when it is loaded.

#include "core/Engine.h"
#include "engine/land/Light.h"
#include "engine/picture/Bloom.h"
#include "engine/picture/Camera.h"

namespace varno {

class TitanSceneQuality final : public Component {
public:
    Ref<Light> mLight;
    Ref<Camera> mCamera;
    Ref<engine::Bloom> mAMBloom;

    void OnCreated() override;
};

} // namespace varno
