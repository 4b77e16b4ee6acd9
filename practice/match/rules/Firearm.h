#pragma once

// What the rules need to know of a firearm's row.

#include "practice/match/rules/Loot.h"

#include "data/Row.h"
#include "data/Tables.h"

namespace practice {

struct Firearm {
    // None for what is no firearm.
    static std::optional<Firearm> Of(int32_t rid);
    // As its attachments make it.
    static std::optional<Firearm> Of(const WeaponPM* weapon);

    bool Takes(int32_t attachmentRid) const;
    // Of one pellet, on a person.
    float DamageAt(float metres) const;
    float DamageToVehicles() const;
    // Of its ammunition.
    Goods Boxes(int32_t count) const;

    Row<fbs::Firearms> row;
    int32_t bulletRid = 0;
    int32_t magazine = 0;
    int32_t pellets = 1;
    float reloadSeconds = 0;
    bool loadsOneByOne = false;
};

} // namespace practice
