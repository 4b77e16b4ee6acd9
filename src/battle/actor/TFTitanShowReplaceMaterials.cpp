/*
 * Puts a replacement material on a renderer when asked; both are bound as fields, and without a
 * renderer nothing happens.
 */
#include "battle/actor/TFTitanShowReplaceMaterials.h"

namespace varno {

DESCRIBE(TFTitanShowReplaceMaterials, Component) {
    fields("renderer", &TFTitanShowReplaceMaterials::mMeshRenderer);
    fields("material", &TFTitanShowReplaceMaterials::replaceMat);
}

void TFTitanShowReplaceMaterials::ChangeMaterial() {
    if (mMeshRenderer) mMeshRenderer->SetMaterial(replaceMat);
}

} // namespace varno
