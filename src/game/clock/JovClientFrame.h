#pragma once

#include "core/pool/SmartReferencePool.h"
#include "protocol/Snapshot.h"

namespace varno {

// How the player stood in one game frame, as this device saw it.
class JovClientFrame final : public AbstractSmartObj {
public:
    int32_t frameID = 0;
    int32_t clientTime = 0; // game time, in milliseconds
    JovSnapShotData snapshotParams;

    void OnRelease() override { frameID = clientTime = 0; }
};

} // namespace varno
