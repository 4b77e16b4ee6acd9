#pragma once

#include "protocol/models/RemoteFightPlayerPM.h"

namespace varno {

struct FightVehicleSeatPM {
    int32_t uid = 0; // an action point of the vehicle's body
    int32_t seatState = 0;
    int32_t ownerUId = 0; // the player in it
};

struct FightVehicleWeaponPM {
    int32_t slotIndex = 0;
    int32_t rid = 0;
    int32_t uid = 0;
    int32_t curAmmo = 0; // in the magazine
    int32_t ammoPerMag = 0;
    int32_t totalAmmo = 0;
    Whole<pb::ShootNotifyDTO> shootNotify; // the last shot
    int32_t overloadPoint = 0;
    int32_t throwerState = 0; // an EThrowerState
    float reloadTime = 0;
    float timeBetweenShots = 0;
};

struct TaskChipInvokePM {
    int32_t rid = 0;
    int32_t taskProgress = 0;
    int32_t overlay = 0;
    int32_t overlayMax = 0;
    int32_t level = 0;
};

// A vehicle or titan.
struct FightVehiclePM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t hp = 0;
    int32_t shield = 0;
    int32_t max_hp = 0;     // the most is max_hp + maxHpAdd
    int32_t max_shield = 0; // max_shield + maxShieldAdd
    float moveVelocity = 0;
    float moveVelocityModify = 0;
    int32_t maxHpAdd = 0;
    int32_t maxShieldAdd = 0;
    int32_t vehicleState = 0; // an EVehicleState
    int32_t gasAmount = 0;
    int32_t driverUId = 0;
    Elements<FightVehicleSeatPM> passengers;
    Position pos;               // at spawn, like the rotation
    int32_t dir = 0;            // a compressed_quaternion
    int32_t recentOwnerUId = 0; // who drove it last, and whose client moves it
    Elements<FightVehicleWeaponPM> weaponSlot;
    int32_t activeWeapon = 0; // a key of weaponSlot
    Elements<BuffEffectPM> attachedBuffEffects;
    int32_t castSkill_RemainTime = 0;
    int32_t carriedSkillRId = 0;
    int32_t carriedSkillCd = 0;
    Elements<TaskChipInvokePM> taskChipInvoke;
    int32_t driveAmount = 0; // 0 for one that nobody has driven yet
};

} // namespace varno
