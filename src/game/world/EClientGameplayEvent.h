/*
 * Numbers the events of the battle's world and ties each argument set to its event by type. An
 * ArgsOf struct names the events it belongs to, and its Arg members give each value a key and a
 * type, so sender and receiver can share one definition.
 */
#pragma once

// What the battle's world is told, and the values that come with it.

#include "game/commands/Arg.h"

#include <vector>

namespace varno {

class JovBulletPrototype;
// Declared with its underlying type, so that it can be named below without its header; the
// definition must use int32_t as well.
enum ETickableBulletTaskEnum : int32_t;
struct SpawnContext;

enum EClientGameplayEvent : int32_t {
    // The rest count on from here, up to 108 for AddZevavBullet, so an event put in between shifts
    // those after it.
    e_ClientGameplayEvt_SpawnPlayers = 100,
    e_ClientGameplayEvt_SpawnVehicles,
    e_ClientGameplayEvt_InitalGame,
    e_ClientGameplayEvt_PlayerEnterRoom,
    e_ClientGameplayEvt_PlayerLeaveRoom, // nobody raises it: see RemoveLater
    e_ClientGameplayEvt_EndGame,
    e_ClientGameplayEvt_SyncReconnectionData,
    e_ClientGameplayEvt_AddBullet,
    e_ClientGameplayEvt_AddZevavBullet,
};

struct SpawnPlayersArgs : ArgsOf<e_ClientGameplayEvt_SpawnPlayers> {
    static constexpr Arg<std::vector<SpawnContext>> players{"players"};
};

struct SpawnVehiclesArgs : ArgsOf<e_ClientGameplayEvt_SpawnVehicles> {
    static constexpr Arg<std::vector<SpawnContext>> vehicles{"vehicles"};
};

struct PlayerEnterRoomArgs : ArgsOf<e_ClientGameplayEvt_PlayerEnterRoom> {
    static constexpr Arg<SpawnContext> player{"player"};
};

struct PlayerLeaveRoomArgs : ArgsOf<e_ClientGameplayEvt_PlayerLeaveRoom> {
    static constexpr Arg<int32_t> playerUid{"playerUid"};
};

struct AddBulletArgs : ArgsOf<e_ClientGameplayEvt_AddBullet, e_ClientGameplayEvt_AddZevavBullet> {
    static constexpr Arg<ETickableBulletTaskEnum> bulletType{"bulletType"};
    static constexpr Arg<JovBulletPrototype*> bullet{"bullet"};
    static constexpr Arg<int32_t> weaponSlot{"weaponSlot"};
    static constexpr Arg<int32_t> actionId{"actionId"};
    static constexpr Arg<int32_t> zevavNodeRId{"zevavNodeRId"}; // of the second
};

} // namespace varno
