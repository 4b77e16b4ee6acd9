/*
 * Swaps the material of up to two renderers when the item's state changes, with the state as the
 * index into mMats.
 */
#include "battle/item/JovMaterialChange.h"

namespace varno {

DESCRIBE(JovMaterialChange, Component) {
    fields("mMats", &JovMaterialChange::mMats);
    fields("mRendererLod0", &JovMaterialChange::mRendererLod0);
    fields("mRendererLod1", &JovMaterialChange::mRendererLod1);
}

void JovMaterialChange::ChangeMaterial(E_STATE state) {
    // Stores the new state while comparing it with the old one, so a repeated call ends here.
    if (std::exchange(meState, state) == state) return;
    if (mRendererLod0) mRendererLod0->SetMaterial(mMats.at(state));
    if (mRendererLod1) mRendererLod1->SetMaterial(mMats.at(state));
}

} // namespace varno
