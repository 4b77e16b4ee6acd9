#pragma once

#include <cstdint>

namespace varno {

// What the battle's world is told, with the names and types of the values that its JovClientEvent carries.
enum EClientGameplayEvent : int32_t {
    e_ClientGameplayEvt_SpawnPlayers = 100, // "players" std::vector<SpawnContext>
    e_ClientGameplayEvt_SpawnVehicles,      // "vehicles" std::vector<SpawnContext>
    e_ClientGameplayEvt_InitalGame,
    e_ClientGameplayEvt_PlayerEnterRoom, // "player" SpawnContext
    e_ClientGameplayEvt_PlayerLeaveRoom, // "playerUid"
    e_ClientGameplayEvt_EndGame,
    e_ClientGameplayEvt_SyncReconnectionData,
    e_ClientGameplayEvt_AddBullet,      // "bulletType", "weaponSlot", "actionId", "bullet" JovBulletPrototype*
    e_ClientGameplayEvt_AddZevavBullet, // "bulletType", "zevavNodeRId", "bullet"
};

} // namespace varno
