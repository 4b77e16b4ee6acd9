/*
 * Works the numbers of a titan's record out of its level and bonuses, and keeps its place in the
 * packed words of the snapshots. Tune sets the ceilings and Renew fills up to them, so after a
 * change of bonuses Tune has to come first. Neither tells anybody; that is left to the caller.
 */
#include "practice/match/titan/Titan.h"

#include "data/StaticDataManager.h"
#include "protocol/EThrowerState.h"
#include "protocol/Quantisers.h"

#include "battle_generated.h"
#include "economy_generated.h"
#include "titan_generated.h"

namespace practice {

Vec3 Titan::Position() const { return compressed_64bit_postion().FromI64ToVector(motion.Pos); }

void Titan::Put(Vec3 position, int32_t packedRotation) {
    motion.Pos = compressed_64bit_postion().VectorToI64(position, 0);
    motion.quat = packedRotation;
    // It starts at rest: a velocity left from before would still be read as walking.
    motion.Velocity = compressed_linear_velocity().VectorToI32(Vec3(0));
}

void Titan::RecordPlace() {
    record->pos = Position();
    record->dir = motion.quat;
}

void Titan::Tune() {
    using Is = fbs::TFxTitanConfig;
    // Only what is added goes in, and the maximum itself stays as it was, so tuning twice does not
    // add twice: 1000 with 20 percent gives 200 each time.
    record->maxHpAdd = bonuses.Raise(&Is::TitanAttributeHpEnum, record->max_hp) - record->max_hp;
    record->maxShieldAdd = bonuses.Raise(&Is::TitanAttributeShieldEnum, record->max_shield) - record->max_shield;
    // A ratio to the level's speed, such as 1.1, so a speed of 0 must not be divided by.
    if (level->Speed() > 0) {
        record->moveVelocityModify = bonuses.Raise(&Is::TitanAttributeSpeedEnum, level->Speed()) / level->Speed();
    }
    if (const int32_t skill = record->carriedSkillRId) {
        const int32_t coolDown = StaticDataManager::instance().getSkill(skill)->Cd();
        record->carriedSkillCd = bonuses.Raise(&Is::SkillChipAttributeCdEnum, coolDown);
    }
    for (Weapon& weapon : weapons) {
        FightVehicleWeaponPM& told = *weapon.record;
        told.ammoPerMag = bonuses.Raise(&Is::TitanFirearmAttributeAmmoPerMagEnum, weapon.level->AmmoPerMag());
        // The client takes a thrower's magazine and reserve for the scale of its heat.
        if (const Row thrower = weapon.Thrower()) told.ammoPerMag = thrower->MaxOverload();
        told.reloadTime = bonuses.Raise(&Is::TitanFirearmAttributeReloadTimeEnum, weapon.level->ReloadTime());
        told.timeBetweenShots =
            bonuses.Raise(&Is::TitanFirearmAttributeTimeBetweenShotsEnum, weapon.level->TimeBetweenShots());
    }
}

float Titan::DamageOf(const Weapon& weapon) const {
    using Is = fbs::TFxTitanConfig;
    const float damage =
        bonuses.Raise(&Is::TitanFirearmAttributeDamageEnum, static_cast<float>(weapon.level->Damage()));
    // The second bonus is taken of the first one's result: 100 with 10 percent on each becomes
    // 110, then 121.
    if (weapon.Thrower()) return bonuses.Raise(&Is::TitanFirearmAttributeDamagePerSecEnum, damage);
    return weapon.bullet->ExplodeModule() ? bonuses.Raise(&Is::TitanFirearmAttributeExplosiveEnum, damage) : damage;
}

void Titan::Renew() {
    record->hp = record->max_hp + record->maxHpAdd;
    record->shield = record->max_shield + record->maxShieldAdd;
    record->gasAmount = ToInteger(Row(row->VarnoAttr())->InitialFuel());
    for (Weapon& weapon : weapons) {
        FightVehicleWeaponPM& told = *weapon.record;
        const Row thrower = weapon.Thrower();
        told.curAmmo = told.ammoPerMag;
        // A thrower's reserve is its magazine, which Tune has set to its heat limit.
        told.totalAmmo = thrower ? told.ammoPerMag : weapon.level->TotalAmmo();
        told.overloadPoint = thrower->MaxOverload();
        told.throwerState = thrower ? E_THROWER_ST_READY : E_THROWER_ST_NOT_READY;
        weapon.coolness = static_cast<float>(told.overloadPoint);
        weapon.pelletsToCome = 0;
    }
}

Titan::Weapon* Titan::WeaponIn(int32_t slot) {
    return slot >= 0 && slot < std::ssize(weapons) ? &weapons[slot] : nullptr;
}

} // namespace practice
