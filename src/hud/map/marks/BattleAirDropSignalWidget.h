#pragma once

// Where a parcel, a vehicle or a titan comes down.

#include "hud/map/marks/FleetingMarks.h"

namespace varno {

class BattleAirDropSignalWidget final : public FleetingMarks {
public:
    // Of those to come too.
    void SetScale(float to);

private:
    void RegisterListener() override;
    void Spawn(int32_t id, Vec2 posScale, bool isTitan);

    float scale = 1;
};

} // namespace varno
