#pragma once

#include <cstdint>

namespace varno {

// What a buff does. The server does it; the client acts only on the few that BuffBase.cpp and BuffKinds.h name.
enum EBuffType : int32_t {
    E_BUFF_ADD_HP = 1,
    E_BUFF_REVIVE_HP,
    E_BUFF_ADD_MAX_HP,
    E_BUFF_DOT_ON_MAX_HP,
    E_BUFF_ADD_DAMAGE_ALL_WEAPONS,
    E_BUFF_ADD_DAMAGE_SPECIFIED_WEAPON,
    E_BUFF_ADD_ARMOR,
    E_BUFF_ADD_DEF_POISON,
    E_BUFF_ADD_MAX_SHIELD,
    E_BUFF_MOD_SOUND_VOLUME,
    E_BUFF_MOD_MOVEMENT_SPEED,
    E_BUFF_REDUCE_RECOIL,
    E_BUFF_AIM,
    E_BUFF_SHOOT_AND_ADD_BUFF,
    E_BUFF_PLAY_ZEVAV_INJECTOR_DATA,
    E_BUFF_PLAY_ZEVAV
};

} // namespace varno
