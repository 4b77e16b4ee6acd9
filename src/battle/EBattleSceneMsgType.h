#pragma once

#include <cstdint>

namespace varno {

// What is announced to everybody in a match, with BattleSceneNotify.
enum class EBattleSceneMsgType : int32_t {
    Poi60s, // until the zone shrinks
    Poi10s,
    PoiStart,
    NotSafe,
    BattleStart,
    BattleHostNearEnd,
    BattleEnemyNearEnd,
    HostWin,
    EnemyWin,
    AirDrop,
    TitanDrop
};

// To the pilot of a titan match, with BattleTitanSceneNotify.
enum class ETitanSceneMsgType : int32_t { TitanReady, TitanSummon, HostWin, EnemyWin };

} // namespace varno
