#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// What a match has where one must get out of a plane, and then into the safe zone.
struct VarnoScenePM {
    static constexpr int32_t cacheId = 39001;

    Whole<pb::BombZoneDTO> bombZoneStep;
    Whole<pb::BombDamageEventDTO> bombDamageEvent; // the last explosion
    Whole<pb::SafeZoneDTO> safeZone;
    Whole<pb::SafeZoneSyncDTO> safeZoneSync;
    bool safeZoneShrinkStart = false;
    Whole<pb::SafeZoneStepDTO> safeZoneStep;
    bool allowParachute = false;
    Position planeStartPos;
    Position planeEndPos;
    Position planeCurrentPos;
    Position forceParachutePos; // nobody stays in the plane after this
    Position recommendParachutePos;
};

} // namespace varno
