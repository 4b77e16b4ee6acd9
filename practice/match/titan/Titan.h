#pragma once

// A titan as the server knows it: the record that everybody sees, and what only the rules need.

#include "practice/match/Fighter.h"
#include "practice/match/rules/fighting/Grace.h"
#include "practice/match/titan/Bonuses.h"
#include "practice/match/titan/TitanGun.h"

#include "protocol/models/FightVehiclePM.h"

namespace practice {

struct Titan {
    struct Weapon : TitanGun {
        Shared<FightVehicleWeaponPM> record;
        Row<fbs::TFxTitanFirearmAttribute> level;
        int32_t pelletsToCome = 0;
        FireRate rate{};
        // Of a thrower: what is left until it is too hot.
        float coolness = 0;
    };

    int32_t Uid() const { return record->uid; }
    Vec3 Position() const;
    void Put(Vec3 position, int32_t packedRotation);
    // From the snapshots' words into the record.
    void RecordPlace();
    // After its bonuses have changed.
    void Tune();
    // Of one projectile, without a charge.
    float DamageOf(const Weapon& weapon) const;
    // Whole, loaded and cold.
    void Renew();
    // Null for a slot that it does not have.
    Weapon* WeaponIn(int32_t slot);

    Shared<FightVehiclePM> record;
    Row<fbs::TFxTitan> row;
    Row<fbs::TFxTitanAttribute> level;
    // None for who has not unlocked it.
    Row<fbs::TFxTitanSkill> skill;
    std::vector<Weapon> weapons;
    z_ServerSnapShot motion;

    // Null while it stands empty.
    Fighter* pilot = nullptr;
    // In the area of interest, and in the snapshots.
    bool isShown = false;
    // Seconds of the match.
    float safeUntil = 0, hitAt = 0, skillReadyAt = 0;
    Bonuses bonuses;
    Timer reloading, vanishing;
};

} // namespace practice
