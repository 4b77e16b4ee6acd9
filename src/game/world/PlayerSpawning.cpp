#include "game/world/PlayerSpawning.h"

#include "core/values/CommonExtension.h"
#include "engine/base/Log.h"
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
            .name = record.nickname,
            .nation = record.nation,
            .gameState = record.gameStatus != 0 ? E_PLAYER_GS_IN_GAME : E_PLAYER_GS_NOT_SPAWNED,
            .motionState = record.playerMotionState,
            .clientAction = record.clientAction};
}

void PlaceAsRecorded(SpawnContext& ctx, const RemoteFightPlayerPM& record) {
    if (!record.pos) Log::Warning("player {} has no position", record.uid);
    ctx.spawnPosition = record.pos.value_or(ctx.spawnPosition);
    ctx.spawnViewDir = compressed_quaternion().FromI32ToQuaternion(record.quat) * Forward;
}

uint8_t ObjIDInScene(int32_t uid) {
    const uint8_t* objID = TryGetKey(Models().FightScenePM()->objIDMap, uid);
    return objID ? *objID : 0;
}

} // namespace varno
