#pragma once

// The states of a pilot's animator by layer, group and name, so that nobody spells them out:
//
//     AnimatorHashCache::GetAnimHash(EAnimLayer1::UpperBody, EAnimLayer2::Pistol, EAnimLayer3::Reload)

#include <cstdint>

namespace varno {

enum class EAnimLayer1 : int32_t { Base, UpperBody, Count };
enum class EAnimLayer2 : int32_t {
    Movement,
    WeaponMove,
    Idle,
    Die,
    Jump,
    Fall,
    Swim,
    Crouch,
    Grovel,
    Fist,
    AssaultRifle,
    ShotGun,
    Pistol,
    SniperRifle,
    Count
};
enum class EAnimLayer3 : int32_t {
    Idle,
    Left,
    Right,
    Movement,
    WeaponMove,
    Start,
    Start2,
    End,
    Aim,
    Attack,
    Reload,
    Equip,
    Unequip,
    Count
};

struct AnimatorHashCache {
    // -1 when there is no such state.
    static int32_t GetAnimHash(EAnimLayer1 layer, EAnimLayer2 group, EAnimLayer3 state);
};

} // namespace varno
