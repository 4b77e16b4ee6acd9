#pragma once

// One stage of the safe zone: after a wait, the poison's edge moves from one circle to a smaller one.

#include "battle/zone/AreaCircle.h"
#include "protocol/Messages.h"

#include <optional>

namespace varno {

class AreaShapeEx {
public:
    // With the numbers of its row. None before the first stage, and for a record that makes no sense.
    static std::optional<AreaShapeEx> Of(const pb::SafeZoneStepDTO& record);
    // As the server has last told.
    static std::optional<AreaShapeEx> Current();
    // How long the current stage has shrunk by the server's last correction. None when that is of another stage.
    static std::optional<float> SyncedTime();

    // Seconds that the shrinking takes; 0 when there is none.
    float stepTime() const;
    // From 0 to 1, after so many seconds of shrinking.
    float ProgressAfter(float seconds) const;

    int32_t stage = 0; // from 1
    AreaCircle poison; // where the edge begins
    AreaCircle safe;
    float speed = 0; // metres of radius a second
    // When the server spoke: the seconds that were left to wait, and those of shrinking that had passed.
    float intervalTime = 0;
    float serverElapsedTime = 0;
};

} // namespace varno
