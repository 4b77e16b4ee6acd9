#pragma once

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace engine {
class ParticleSystem;
}

namespace varno {

// Gives a decal back to the DecalManager once its particles are gone.
class DecalRemover final : public Component {
public:
    // Its key there.
    int32_t index = -1;

    void OnCreated() override;
    void OnShown() override;

private:
    void UpdateInternal();
    void RemoveDecal();

    Ref<ParticleSystem> m_Renderer;
};

} // namespace varno
