/*
 * Finds players, titans and vehicles by uid and decides who is behind each of them. Server records
 * come from the models and bodies from the player and entity managers, so one can exist without
 * the other, and the functions pass on null or 0 instead of failing. The host's seat and vehicle
 * are reached step by step from his entity wrapper, each step built on the one before.
 */
#include "game/utility/Fighters.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovEntityManager.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/VehicleController.h"
#include "core/values/CommonExtension.h"
#include "engine/actor/ActorController.h"
#include "game/utility/FightMode.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno::JovUtility {

int32_t GetHostPlayerId() { return Models().FightPlayerPM()->uid; }

bool IsHostPlayer(const Ref<JovAbstractPlayer>& entity) {
    // A vehicle or titan is judged by its driver. With host 7, vehicle 900 driven by 7 is his, and
    // driven by 8 is not; an entity with no driver is compared by its own uid.
    if (!entity) return false;
    const int32_t driver = GetVehicleDriver(entity->entityUid);
    return (driver != 0 ? driver : entity->entityUid) == GetHostPlayerId();
}

bool IsHostPlayer(const Ref<JovPlayerHandle>& player) { return player && player->uid() == GetHostPlayerId(); }

bool IsPlayerValid(const Ref<JovPlayerHandle>& playerHandle) {
    // The parts are tested from the outside in, since each is reached through the one before it.
    const JovAbstractPlayer* entity = playerHandle ? playerHandle->playerEntity().Get() : nullptr;
    return entity && entity->cachedTrans() && entity->playerController() && entity->entityHandler() &&
           entity->entityHandler()->AnimatorHandler();
}

bool IsPlayerValid(int32_t playerId) { return IsPlayerValid(JovPlayerManager::instance().GetPlayer(playerId)); }
bool IsEntityValid(const Ref<JovAbstractPlayer>& player) { return player && IsPlayerValid(player->Owner); }
bool IsHostPlayerValid() { return IsPlayerValid(JovPlayerManager::instance().HostPlayer()); }

Ref<JovAbstractPlayer> GetHostEntity() {
    return IsHostPlayerValid() ? JovPlayerManager::instance().HostPlayer()->playerEntity() : nullptr;
}

Ref<JovAbstractPlayer> GetHostFighter() {
    // This way does not ask IsPlayerValid, so the entity may still lack some of its parts, unlike
    // the one from GetHostEntity.
    const Ref<JovAbstractPlayer> titan = GetPlayerControlEntity(GetHostPlayerId());
    return titan ? titan : JovEntityManager::instance().GetEntity(GetHostPlayerId());
}

Ref<JovEntityWrapper> GetHostEntityWrapper() {
    return IsHostPlayerValid() ? JovPlayerManager::instance().HostPlayer()->entityWrapper() : nullptr;
}

Ref<ActorController> GetHostActorController() {
    // The cast gives null both for a missing wrapper and for a body of another kind.
    const auto* body = dynamic_cast<ActorEntityWrapper*>(GetHostEntityWrapper().Get());
    return body ? body->ActorCtr() : nullptr;
}

Ref<ActionPoint> GetHostActionPointer() {
    const Ref<JovEntityWrapper> body = GetHostEntityWrapper();
    return body ? body->actionPointer : nullptr;
}

Ref<JovEntityWrapper> GetHostVehicleEx() {
    const Ref<ActionPoint> seat = GetHostActionPointer();
    return seat ? seat->Owner : nullptr;
}

Ref<VehicleController> GetHostVehicle() { return dynamic_cast<VehicleController*>(GetHostVehicleEx().Get()); }

Shared<RemoteFightPlayerPM> GetPlayerPm(int32_t playerId) {
    return Models().FightScenePM()->remotePlayers.Get(playerId);
}

Shared<FightVehiclePM> GetVehiclePm(int32_t vehicleId) { return Models().FightScenePM()->vehicles.Get(vehicleId); }
Shared<FightVehiclePM> GetPlayerTitanVehiclePm(int32_t playerId) { return GetVehiclePm(GetPlayerTitanUid(playerId)); }

int32_t GetPlayerTitanUid(int32_t playerId) {
    const Shared<RemoteFightPlayerPM> player = GetPlayerPm(playerId);
    return player ? player->spawnTitan->uid : -1;
}

Ref<JovAbstractPlayer> GetPlayerTitanEntity(int32_t playerId) {
    const int32_t uid = GetPlayerTitanUid(playerId);
    // Shuts out the -1 of an unknown player as well as a uid of 0.
    return uid > 0 ? JovEntityManager::instance().GetEntity(uid) : nullptr;
}

Ref<JovAbstractPlayer> GetPlayerControlEntity(int32_t playerId) {
    const Shared<RemoteFightPlayerPM> player = GetPlayerPm(playerId);
    // A titan that exists but is not active gives null, which is what sends GetHostFighter back to
    // the host's own entity.
    return player && player->spawnTitan->isActive ? GetPlayerTitanEntity(playerId) : nullptr;
}

int32_t GetVehicleDriver(int32_t vehicleUId) {
    const Shared<FightVehiclePM> vehicle = GetVehiclePm(vehicleUId);
    if (!vehicle) return 0;
    // While it is driven the record itself names the driver, and the search below is not needed.
    if (vehicle->vehicleState == E_VEHICLE_ST_IN_DRIVEN) return vehicle->driverUId;
    const bool bySeat = IsVarnoMode();
    for (const auto& [uid, player] : Models().FightScenePM()->remotePlayers) {
        // In battle royale modes this finds who sits in the vehicle, in others whose titan it is.
        // The first match in the map's order is taken, so with several people aboard it names just
        // one of them.
        if ((bySeat ? player->vehicleUId : player->spawnTitan->uid) == vehicleUId) return uid;
    }
    return 0;
}

bool IsInVehicle(int32_t uid) {
    const Shared<RemoteFightPlayerPM> player = GetPlayerPm(uid);
    return player && player->vehicleState != 0;
}

bool IsUnderHostSupervisior(uint8_t objID) {
    const JovPlayerManager& players = JovPlayerManager::instance();
    const uint8_t host = players.GetPlayerObjIDFromUId(GetHostPlayerId());
    // Without this, an objID of 0 would pass as the host, and so would a bot whose supervisor is
    // 0.
    if (host == 0) return false; // he is not there yet
    if (objID == host) return true;
    const Ref<JovPlayerHandle> bot = players.GetPlayerByObjID(objID);
    const Shared<RemoteFightPlayerPM> model = bot ? GetPlayerPm(bot->uid()) : nullptr;
    // The supervisor is held as an object id, not as a uid, and so is compared with the host's
    // object id.
    return model && model->supervisor == host;
}

bool IsUnderHostSupervisiorByUId(int32_t uid) {
    const uint8_t* objID = TryGetKey(Models().FightScenePM()->objIDMap, uid);
    return objID && IsUnderHostSupervisior(*objID);
}

} // namespace varno::JovUtility
