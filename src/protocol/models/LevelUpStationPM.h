#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct LevelUpStationPM {
    static constexpr int32_t cacheId = 37001;

    Whole<pb::CurrentLevelUpSlotDTO> currentLevelUp; // without one, its target is 0
    WithAttachment<bool, pb::LevelUpFailTriggerDTO> failTrigger;
};

} // namespace varno
