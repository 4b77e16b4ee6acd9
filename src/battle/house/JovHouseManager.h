#pragma once

// Spares the device what is far from the camera: ten times a second it looks at some of the map's houses, and tells
// each how much of itself to show.

#include "core/MonoSingleton.h"

namespace varno {

class JovHouseWrapper;

class JovHouseManager final : public MonoSingleton<JovHouseManager> {
public:
    void AddHouse(JovHouseWrapper& house);

    void BeginCull();
    void EndCull() { CancelCalls(); }
    // The next few houses.
    void CullHouse();

private:
    void QualitySetting();
    void HandleCullHouse(JovHouseWrapper& house, Vec3 eye) const;

    std::vector<Ref<JovHouseWrapper>> mHouseWrappers;
    size_t miHouseIndex = 0;
    // Squared metres, along the ground.
    float nearLimit = 40000;
    float farLimit = 360000;
    size_t miIteratorNum = 13;
};

} // namespace varno
