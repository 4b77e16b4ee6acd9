#pragma once

// What a player or a vehicle is doing. These travel as plain numbers, in the models and in the snapshots.

#include <cstdint>

namespace varno {

enum EPlayerGameState : int32_t {
    E_PLAYER_GS_NOT_SPAWNED = 0, // still in the plane
    E_PLAYER_GS_IN_GAME = 4
};

enum EPlayerState : int32_t {
    E_PLAYER_ST_DEAD,
    E_PLAYER_ST_STAND,
    E_PLAYER_ST_CROUCH,
    E_PLAYER_ST_GROVEL,
    E_PLAYER_ST_FALLING,
    E_PLAYER_ST_PARACHUTING,
    E_PLAYER_ST_DRIVING,
    E_PLAYER_ST_PASSENGER,
    E_PLAYER_ST_DYING, // knocked down: a team mate may still help him up
    E_PLAYER_ST_SWIM,
    E_PLAYER_ST_REBORN,
    E_PLAYER_ST_RISING, // the first half of a jump
    E_PLAYER_ST_NONE
};

enum EVehicleState : int32_t {
    E_VEHICLE_ST_NOT_DRIVEN,
    E_VEHICLE_ST_IN_DRIVEN,
    E_VEHICLE_ST_BROKEN,
    E_VEHICLE_ST_DSTROYED,
    E_VEHICLE_ST_NOT_SPAWNED,
    E_VEHICLE_ST_AIRDROP,
    E_VEHICLE_ST_NONE
};

} // namespace varno
