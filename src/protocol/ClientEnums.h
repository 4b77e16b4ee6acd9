#pragma once

// The game's own enumerations at the border to the protocol.

namespace varno {

// ---- Things that the protocol numbers otherwise; AdaptUtility turns the ones into the others.

enum class EEquipSlotType { Head, Body, Leg, Foot, Count };

enum class EWeaponSlotType { HotWeapon1, HotWeapon2, Melee, Grenade, Count };

enum class EWeaponComponentSlotType { MUZZLE, SIGHT, BUTTSTOCK, MAZAZINE, GRIP, Count };

enum class ECharactorSex { Male, Female, Count };

enum class EDeadCouse {
    Weapon,
    Head,
    PoisonZone,
    BombZone,
    Falling,
    Explosion,
    Dying,
    VehicleExplosion,
    VehicleHit,
    VehicleLeave,
    VehicleCrash,
    Skill,
    Count
};

enum class ESettlmentRewardDetailType { Win, Lose, Rank, Substitute, Adv, Count };

// A leaderboard ranks one fight mode by one kind of figure.
enum class EFightMode { Solo, Team2, Team4, Titan, Count };
enum class ERankType { Win, Kill, Score, Count };

// ---- What travels as a plain number.

// Where a hit landed; also the weak points of titans and pilots.
enum class EBodyPart { Head, Arm_L, Arm_R, Body, Leg_L, Leg_R, Foot_L, Foot_R };

// What a player marks for the team. Flee and Follow change the player's own cursor, the others are places on the map.
enum class ESignalBtnType { MapSignal, Flee, Follow, Alarm, Item, ItemErase, Count };

// Accounts of others that a player's account can be bound to.
enum class E_SDK_TYPE { E_NONE, E_FACEBOOK, E_GOOGLE, E_MAX };
enum class E_BIND_OP { E_BIND, E_UNBIND, E_SWITCH, E_REWARD };
enum class E_BIND_RESULT {
    E_BIND_OK,
    E_BIND_FAIL,
    E_UNBIND_OK,
    E_UNBIND_FAIL,
    E_SWITCH_OK,
    E_SWITCH_FAIL,
    E_REWARD_SUCCESS,
    E_REWARD_FAIL_NO_BIND,
    E_REWARD_FAIL_REWARDED
};

} // namespace varno
