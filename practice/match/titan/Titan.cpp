#include "practice/match/titan/Titan.h"

#include "protocol/EThrowerState.h"
#include "protocol/Quantisers.h"

#include "titan_generated.h"

namespace practice {

Row<fbs::BulletThrower> Titan::Weapon::Thrower() const { return bullet->ThrowerModule(); }

Vec3 Titan::Position() const { return compressed_64bit_postion().FromI64ToVector(motion.Pos); }

void Titan::Put(Vec3 position, int32_t packedRotation) {
    motion.Pos = compressed_64bit_postion().VectorToI64(position, 0);
    motion.quat = packedRotation;
    motion.Velocity = compressed_linear_velocity().VectorToI32(Vec3(0));
}

void Titan::RecordPlace() {
    record->pos = Position();
    record->dir = motion.quat;
}

void Titan::Renew() {
    record->hp = record->max_hp;
    record->shield = record->max_shield;
    record->gasAmount = ToInteger(Row(row->VarnoAttr())->InitialFuel());
    for (Weapon& weapon : weapons) {
        FightVehicleWeaponPM& told = *weapon.record;
        const Row thrower = weapon.Thrower();
        told.curAmmo = told.ammoPerMag;
        // The client takes a thrower's reserve for the scale of its heat.
        told.totalAmmo = thrower ? thrower->MaxOverload() : weapon.level->TotalAmmo();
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
