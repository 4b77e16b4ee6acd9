#pragma once

// An item looks one way on the ground, where it must catch the eye, and another in the hands.
//
//     - JovMaterialChange: { mMats: [{ _RimColor: white, _RimValue: 0.5 }, {}], mRendererLod0: . }

#include "core/Engine.h"
#include "engine/picture/Renderer.h"

namespace varno {

class JovMaterialChange final : public Component {
public:
    enum E_STATE { E_ONGROUND, E_ONHAND };

    // One for each state.
    std::vector<Shared<Material>> mMats;
    Ref<Renderer> mRendererLod0, mRendererLod1;

    // A new model keeps the material of its template until it is first taken up.
    void ChangeMaterial(E_STATE state);

private:
    E_STATE meState = E_ONGROUND;
};

} // namespace varno
