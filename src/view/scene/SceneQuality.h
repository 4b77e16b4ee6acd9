#pragma once

// Stands in a map, and makes it as fine as the player's quality setting asks.

#include "core/Engine.h"
#include "core/settings/SettingTypes.h"
#include "engine/land/Light.h"
#include "engine/land/Terrain.h"

namespace varno {

class SceneQuality : public Component {
public:
    // Either may be missing.
    Ref<Terrain> mTerrain;
    Ref<Light> mLight;

    void OnCreated() override;
    void ChangeQuality(EQuality quality);
    // How far the main camera sees.
    void SetCameraQuality();
};

} // namespace varno
