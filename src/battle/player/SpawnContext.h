#pragma once

// Who or what is to come into the battle, and how it begins. Filled from the server's models by those who load a match.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/ClientEnums.h"
#include "protocol/EntityStates.h"

#include <string>
#include <vector>

namespace varno {

enum class e_ActorType { e_local_player, e_remote_player, e_vehicle, e_actor_robot01 };

struct SpawnContext {
    uint8_t objID = 0; // a player's short id in commands
    int32_t rid = 0;
    std::string resPath; // the template of the body
    int32_t uid = 0;
    Vec3 spawnPosition{};
    Vec3 spawnViewDir = Forward;
    int32_t hp = 0;
    int32_t maxHp = 0;
    e_ActorType entityType = e_ActorType::e_local_player;
    int32_t entityState = 0; // an EPlayerState, or an EVehicleState
    std::vector<EBodyPart> weakPoints;

    // ---- Of people
    std::string name;
    int32_t nation = 0;
    EPlayerGameState gameState = E_PLAYER_GS_NOT_SPAWNED;
    int32_t motionState = 0;
    int32_t clientAction = 0;

    // ---- Of vehicles and titans
    int32_t shield = 0;
    int32_t maxShield = 0;
    float maxSpeed = 0;
    std::string bodyModules;
    OrderedMap<int32_t, int32_t> weaponModules; // rids by slot
    int32_t masterUid = 0;                      // a titan's pilot
};

} // namespace varno
