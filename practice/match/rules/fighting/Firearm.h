#pragma once

// What the rules need to know of a firearm's row.

#include "practice/match/rules/belongings/Loot.h"

#include "data/Row.h"
#include "data/Tables.h"

namespace practice {

struct Firearm {
    // None for what is no firearm. Only those that pilots own have levels, a titan's gun among them.
    static std::optional<Firearm> Of(int32_t rid, int32_t level = 1);
    // As its attachments make it.
    static std::optional<Firearm> Of(const WeaponPM* weapon, int32_t level = 1);
    static std::optional<Firearm> In(const Fighter& owner, int32_t slot);
    static std::optional<Firearm> InHandOf(const Fighter& owner) { return In(owner, owner.record->activeWeaponSlot); }

    bool Takes(int32_t attachmentRid) const;
    // Of one pellet, on a person.
    float DamageAt(float metres) const;
    float DamageToVehicles() const;
    // Of its ammunition.
    Goods Boxes(int32_t count) const;

    // Empty for a pilot's own, which takes no attachments and no boxes of ammunition.
    Row<fbs::Firearms> row;
    int32_t bulletRid = 0;
    int32_t magazine = 0;
    int32_t pellets = 1;
    float reloadSeconds = 0;
    bool loadsOneByOne = false;
    float secondsBetweenShots = 0;
    // In metres. 0 is no limit.
    float range = 0;
    // The client reports when it leaves, and later whom it has hit.
    bool isTitanGun = false;
    // The rounds that a pilot's own comes with, besides its magazine.
    int32_t reserve = 0;

    float damage = 0;
    Row<fbs::FirearmsDamageModifier> modifier;
    // Between two distances it loses so much of its damage.
    float decayFrom = 0, decayTo = 0, decayRatio = 0;
};

} // namespace practice
