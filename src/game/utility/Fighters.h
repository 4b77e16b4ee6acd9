#pragma once

// The host, who is the player at this device, and the others in the battle: the server's records of them, their bodies,
// and who moves whom.

#include "core/Engine.h"

#include <cstdint>

namespace engine {
class ActorController;
} // namespace engine

namespace varno {

class ActionPoint;
class JovAbstractPlayer;
class JovEntityWrapper;
class JovPlayerHandle;
class VehicleController;
struct FightVehiclePM;
struct RemoteFightPlayerPM;

} // namespace varno

namespace varno::JovUtility {

int32_t GetHostPlayerId();
// He himself, or what he drives.
bool IsHostPlayer(const Ref<JovAbstractPlayer>& entity);
bool IsHostPlayer(const Ref<JovPlayerHandle>& player);
// He is there with all his parts.
bool IsPlayerValid(const Ref<JovPlayerHandle>& playerHandle);
bool IsPlayerValid(int32_t playerId);
bool IsHostPlayerValid();
// None unless he is.
Ref<JovAbstractPlayer> GetHostEntity();
// Whose weapon and skill the player uses: his titan's while it is active, else the host's own.
Ref<JovAbstractPlayer> GetHostFighter();
Ref<JovEntityWrapper> GetHostEntityWrapper();
// His seat, the body that it is part of, and that again if it has wheels.
Ref<ActionPoint> GetHostActionPointer();
Ref<JovEntityWrapper> GetHostVehicleEx();
Ref<VehicleController> GetHostVehicle();

// The server's records; empty when there is none.
Shared<RemoteFightPlayerPM> GetPlayerPm(int32_t playerId);
Shared<FightVehiclePM> GetVehiclePm(int32_t vehicleId);
Shared<FightVehiclePM> GetPlayerTitanVehiclePm(int32_t playerId);
// -1 for an unknown player.
int32_t GetPlayerTitanUid(int32_t playerId);
Ref<JovAbstractPlayer> GetPlayerTitanEntity(int32_t playerId);
// His titan, while it is active.
Ref<JovAbstractPlayer> GetPlayerControlEntity(int32_t playerId);
// Who drives it, or else whose it is. 0 is nobody.
int32_t GetVehicleDriver(int32_t vehicleUId);
bool IsInVehicle(int32_t uid);

// This device moves him: the host himself, or a bot that was handed to him.
bool IsUnderHostSupervisior(uint8_t objID);
bool IsUnderHostSupervisiorByUId(int32_t uid);

// ---- Not needed at the moment

bool IsEntityValid(const Ref<JovAbstractPlayer>& player);
Ref<ActorController> GetHostActorController();

} // namespace varno::JovUtility
