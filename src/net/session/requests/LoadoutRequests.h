#pragma once

// What pilot and titan take into a match.

#include <cstdint>

namespace varno {

void SwitchTFxSkill(int32_t skillRid);

} // namespace varno
