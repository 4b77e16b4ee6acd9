#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct EquipmentPM {
    int32_t slotType = 0;
    int32_t rid = 0;
};

struct WeaponAccessoriesPM {
    int32_t slotType = 0;
    int32_t rid = 0;
};

struct WeaponPM {
    int32_t slotType = 0;
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t rest_ammo = 0;  // in the magazine
    int32_t total_ammo = 0; // outside of it
    int32_t ammoPerMag = 0;
    Elements<WeaponAccessoriesPM> slots;
    float reloadTime = 0;
    float timeBetweenShots = 0;
};

// Of a player or a vehicle.
struct BuffEffectPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t tag = 0;
    int32_t parameter = 0;
    int32_t remainTime = 0;
};

struct TitanPM {
    int32_t uid = 0; // its key among the vehicles
    int32_t rid = 0;
    IntList weaponModules;
    bool isActive = false;
};

// A player of the match, the one at this device among them.
struct RemoteFightPlayerPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t playerMotionState = 0;
    int32_t playerState = 0; // an EPlayerState
    Elements<EquipmentPM> equipmentSlot;
    int32_t activeWeaponSlot = 0;
    Elements<WeaponPM> weaponSlot;
    std::string nickname;
    int32_t hp = 0;
    int32_t maxHp = 0;
    int32_t nation = 0;
    int32_t hatRId = 0;
    int32_t backpackRId = 0;
    int32_t parachuteRId = 0;
    int32_t parachuteBaseRId = 0;
    int32_t killCount = 0;
    int32_t vehicleState = 0;
    int32_t vehicleUId = 0;
    int32_t gameStatus = 0;   // 0 before the player is in the scene
    int32_t clientAction = 0; // a ClientAction, the last
    int32_t carriedSkillRId = 0;
    Elements<BuffEffectPM> attachedBuffEffects;
    int32_t castSkill_RemainTime = 0;
    float footstep_VolumeModifier = 0; // of all that the player does
    Position pos;                      // at spawn and rebirth, like the rotation
    int32_t quat = 0;                  // a compressed_quaternion
    uint8_t supervisor = 0;            // objID of the player whose client moves this one
    int32_t titanEnergy = 0;
    int32_t score = 0;
    Shared<TitanPM> spawnTitan = MakeShared<TitanPM>();
    int32_t killTitanCount = 0;
    int32_t myTeamIndex = 0;
    Whole<pb::ShootNotifyDTO> shootNotify; // the last shot
    int32_t aiRId = 0;                     // of a bot; 0 for people
    uint8_t driveTitanAck = 0;
};

} // namespace varno
