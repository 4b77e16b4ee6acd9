#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// A match that is looking for players.
struct MatchScenePM {
    static constexpr int32_t cacheId = 24001;

    int32_t sceneUId = 0;
    int32_t fightMode = 0; // a FightMode
    int32_t countdown = 0; // seconds that it may take
};

} // namespace varno
