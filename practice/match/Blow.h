#pragma once

// What hurts somebody, as far as the rules and the client's notices need to know it.

#include "protocol/Messages.h"

#include <cstdint>

namespace practice {

struct Fighter;

struct Blow {
    float damage = 0;
    // Armour and buffs count only against what somebody has dealt.
    Fighter* attacker = nullptr;
    int32_t weaponRid = 0;
    varno::pb::KillByType cause{};
    varno::pb::HitType shownAs{};
    // As the client has reported them: an AttachBodyType, the packed way to the wound, the flow that the victim plays.
    int32_t bodyPart = 3;
    int32_t offset = 0;
    int32_t response = 0;
};

} // namespace practice
