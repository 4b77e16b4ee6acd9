#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// As many of a thing as there are. Its uid is its rid, so that it can be found by that.
struct ItemPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t count = 0;
};

struct BackpackPM {
    float maxLoad = 0;
    float currentLoad = 0;
    Elements<ItemPM> items;
};

// What only the player at this device gets to know of a match.
struct FightPlayerPM {
    static constexpr int32_t cacheId = 23001;

    int32_t uid = 0; // a key of remotePlayers in FightScenePM
    int32_t rid = 0;
    Shared<BackpackPM> backpack = MakeShared<BackpackPM>();
    bool useItem_ACK = false; // what counts of these is that they are told
    bool weaponReload_ACK = false;
    int32_t energy = 0;
    float moveVelocity = 0;       // metres a second
    float moveVelocityModify = 0; // a factor
    IntList teamMembers;          // in titan matches, see TitanScenePM
    bool firstAid_ACK = false;
    bool startFirstAid = false;
    int32_t killCount = 0;
    int32_t skillCooldown = 0; // milliseconds; 0 is what the skill's row says
    int32_t hpRecoveryAmount = 0;
    int32_t advSupplyBuffRId = 0;
};

} // namespace varno
