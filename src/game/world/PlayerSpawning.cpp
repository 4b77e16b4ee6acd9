/*
 * Turns the server's records of players and of their titans into the SpawnContext that a spawn
 * starts from, and sends the contexts of vehicles on as a gameplay event. A player takes two
 * steps: SpawnContextOf fills in identity, health and state, and PlaceAsRecorded then sets
 * position and view direction on the same context. A titan takes one call, which also places it if
 * it is active.
 */
#include "game/world/PlayerSpawning.h"

#include "battle/entity/ShotRecords.h"
#include "battle/titan/TitanReactions.h"
#include "core/values/CommonExtension.h"
#include "data/StaticDataManager.h"
#include "engine/base/Log.h"
#include "game/commands/JovClientEvent.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/Quantisers.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

SpawnContext SpawnContextOf(const RemoteFightPlayerPM& record) {
    return {.objID = ObjIDInScene(record.uid),
            .rid = record.rid,
            .uid = record.uid,
            .hp = record.hp,
            .maxHp = record.maxHp,
            .entityType = e_ActorType::e_remote_player,
            .entityState = record.playerState,
            .weakPoints = {EBodyPart::Head},
            .name = record.nickname,
            .nation = record.nation,
            .gameState = record.gameStatus != 0 ? E_PLAYER_GS_IN_GAME : E_PLAYER_GS_NOT_SPAWNED,
            .motionState = record.playerMotionState,
            .clientAction = record.clientAction};
}

void PlaceAsRecorded(SpawnContext& ctx, const RemoteFightPlayerPM& record) {
    if (!record.pos) Log::Warning("player {} has no position", ObjIDInScene(record.uid));
    // Without a recorded position the context keeps the one it came with, but the view direction
    // is overwritten either way.
    ctx.spawnPosition = record.pos.value_or(ctx.spawnPosition);
    ctx.spawnViewDir = compressed_quaternion().FromI32ToQuaternion(record.quat) * Forward;
}

std::optional<SpawnContext> SpawnContextOfOwnTitan(const RemoteFightPlayerPM& pilot) {
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(pilot.uid);
    if (!titan) return {};
    // The kind is checked before a context is built, so a titan without static data ends here with
    // a log line and no context.
    if (!StaticDataManager::instance().TryGetTFTitan(titan->rid)) {
        Log::Warning("titan {} is of the unknown kind {}", titan->uid, titan->rid);
        return {};
    }
    SpawnContext ctx = SpawnContextOfTitan(*titan);
    ctx.masterUid = pilot.uid;
    // A titan that is not active keeps the place, direction and state from SpawnContextOfTitan.
    // Its master is set before this way out, so both results name the pilot.
    if (!pilot.spawnTitan->isActive) return ctx;
    ctx.spawnPosition = titan->pos.value_or(Vec3(0));
    ctx.spawnViewDir = compressed_quaternion().FromI32ToQuaternion(titan->dir) * Forward;
    ctx.entityState = titan->vehicleState;
    return ctx;
}

void SpawnVehicles(std::vector<SpawnContext> vehicles) {
    const Lent<JovClientEvent> e = JovClientEvent::New(e_ClientGameplayEvt_SpawnVehicles);
    e->Set(SpawnVehiclesArgs::vehicles, std::move(vehicles));
    JovGameplayFramework::instance().ProcessEvent(*e);
}

uint8_t ObjIDInScene(int32_t uid) {
    const uint8_t* objID = TryGetKey(Models().FightScenePM()->objIDMap, uid);
    return objID ? *objID : 0;
}

} // namespace varno
