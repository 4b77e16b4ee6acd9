#pragma once

// What carries a shot from the weapon to the command. All come from the pool, and come clean.

#include "core/pool/SmartReferencePool.h"
#include "engine/math/Math.h"

#include <vector>

namespace varno {

// Belongs to the event that brings it.
struct JovShootRay final : AbstractSmartObj {
    Vec3 origin{0};
    Vec3 direction{0};
    float distance = 0;

    void Reset() override {
        origin = direction = Vec3(0);
        distance = 0;
    }
    void OnRelease() override {}
};

// One hit.
class JovTargetContext final : public AbstractSmartObj {
public:
    int32_t targetUId = 0;
    int32_t hitOffset = 0; // from the target's position, packed
    uint8_t hitPart = 0;   // an EBodyPart
    int32_t weaponSlotIndex = 0;
    bool directlyHit = false;

    void Reset() override {
        targetUId = hitOffset = weaponSlotIndex = hitPart = 0;
        directlyHit = false;
    }
    void OnRelease() override {}
};

// The hits of one shot. They go back to the pool with the list.
using TargetList = std::vector<Lent<JovTargetContext>>;

// A hit as it stands in a command.
class JovShootTarget final : public AbstractSmartObj {
public:
    int32_t targetUId = 0;
    int32_t hitOffset = 0;
    int32_t hitPart = 0;
    int32_t directlyHit = 0;

    void Reset() override { targetUId = hitOffset = hitPart = directlyHit = 0; }
    void OnRelease() override {}
};

} // namespace varno
