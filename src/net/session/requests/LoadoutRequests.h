#pragma once

// What pilot and titan take into a match.

#include "protocol/Messages.h"

#include <cstdint>

namespace varno {

void SwitchTFxSkill(int32_t skillRid);
void RollTitanChip(pb::RollTitanChipType type);

} // namespace varno
