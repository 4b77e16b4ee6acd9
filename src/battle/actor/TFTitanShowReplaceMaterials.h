#pragma once

// The colours of the enemy, for a titan that is his.

#include "core/Engine.h"
#include "engine/picture/Renderer.h"

namespace varno {

class TFTitanShowReplaceMaterials final : public Component {
public:
    Ref<Renderer> mMeshRenderer;
    Shared<Material> replaceMat;

    void ChangeMaterial();
};

} // namespace varno
