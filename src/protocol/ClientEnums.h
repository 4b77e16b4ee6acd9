#pragma once

// The client's own numbers for things that the protocol numbers otherwise. AdaptUtility turns the ones into the others.

namespace varno {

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

} // namespace varno
