#pragma once

// Arrows on the mini-map towards enemies who fire from beyond its window.

#include "hud/map/marks/FleetingMarks.h"

namespace varno {

class BattleMapAttackWarnWidget final : public FleetingMarks {
public:
    // With the land fraction of whom the camera follows.
    void UpdatePos(Vec2 hostPosScale);

private:
    static constexpr float VisibleTime = 1;

    void RegisterListener() override;
    void OnAttack(int32_t uid);
};

} // namespace varno
