#pragma once

#include "battle/spare/AnimatorHashCache.h"
#include "core/pool/SmartReferencePool.h"

namespace varno {

// A motion that is to be played, and how.
class JovPlayAnimContext final : public AbstractSmartObj {
public:
    EAnimLayer1 animLayer1{};
    EAnimLayer2 animLayer2{};
    EAnimLayer3 animLayer3{};
    float transitionTime = 0; // seconds
    float playLength = -1;    // seconds; the clip's own when it is below 0

    void OnRelease() override {
        animLayer1 = {};
        animLayer2 = {};
        animLayer3 = {};
        playLength = -1;
    }
};

} // namespace varno
