#pragma once

#include "protocol/ModelFields.h"

namespace varno {

// A set of chips, which the player has named. The lists are keys of titanChips.
struct PilotTitanChipMainboardPM {
    int32_t uid = 0;
    std::string name;
    IntList attackChips;
    IntList defenceChips;
    IntList skillChips;
    IntList taskChips;
};

struct PilotTitanPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t level = 0;
    int32_t firearmSlot1 = 0; // keys of titanFirearms; an empty slot is 0 or less
    int32_t firearmSlot2 = 0;
    int32_t activeMainboard = 0;
    Elements<PilotTitanChipMainboardPM> mainboards;
};

struct PilotFirearmPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t level = 0;
};

struct PilotEquipmentPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t level = 0;
};

struct PilotTitanFirearmPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t level = 0;
};

struct PilotTitanChipPM {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t exp = 0;
};

// What the player owns and carries in titan matches.
struct PilotPM {
    static constexpr int32_t cacheId = 36001;

    int32_t firearmSlot1 = 0; // keys of pilotFirearms; an empty slot is 0 or less
    int32_t firearmSlot2 = 0;
    int32_t bodySlot = 0; // a key of equipments
    int32_t activeTitan = 0;
    Elements<PilotTitanPM> titans;
    Elements<PilotFirearmPM> pilotFirearms;
    Elements<PilotEquipmentPM> equipments;
    Elements<PilotTitanFirearmPM> titanFirearms;
    Elements<PilotTitanChipPM> titanChips;
    int32_t advLevelUpCount = 0; // adverts watched, for this and for that
    int32_t advRollChipCount = 0;
    int32_t advRollChipNextTime = 0; // seconds since 1970
    IntMap accItems;                 // what speeds up an upgrade, and how many of each
    IntMap chips;                    // item chips, and how many of each
    WithAttachment<bool, pb::GoodsExchangePackDTO> rollChipsRewardsTrigger;
    WithAttachment<bool, pb::PlayerLevelUpDTO> playerLevelUpTrigger;
    bool newPlayer2thTitanFightTrigger = false;
};

} // namespace varno
