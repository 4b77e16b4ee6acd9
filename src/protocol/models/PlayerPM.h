#pragma once

#include "protocol/ModelFields.h"

namespace varno {

struct DailyTaskPM {
    int32_t taskRId = 0;
    int32_t count = 0; // how far the player is
    int32_t status = 0;
};

struct ChallengeTaskPM {
    int32_t taskRId = 0;
    int32_t count = 0;
    int32_t status = 0; // from 1 on, the reward is taken
};

// The player who is logged in.
struct PlayerPM {
    static constexpr int32_t cacheId = 20001;

    int32_t uid = 0;
    std::string nickname;
    int32_t gender = 0; // a GenderType
    int32_t cash1 = 0;  // gold
    int32_t cash2 = 0;  // silver
    int32_t equipHat = 0;
    int32_t equipBackpack = 0;
    IntMap ownedHat; // the keys are what counts
    IntMap ownedBackpack;
    int32_t bestHat = 0; // whose bonuses count, whatever is worn
    int32_t bestBackpack = 0;
    int32_t level = 0;
    int32_t exp = 0;
    int32_t hatLevel = 0;
    int32_t backpackLevel = 0;
    IntMap chipMap;                  // item chips, and how many of each
    int32_t signRewardFreshTime = 0; // seconds since 1970: when the next reward for signing in is due
    int32_t signRewardRecord = 0;
    WithAttachment<bool, pb::GoodsExchangePackDTO> signGetItemTrigger;
    int32_t dailyFreshTime = 0; // seconds left
    IntList weeklyRewards;      // those taken
    int32_t weeklyActivity = 0;
    IntList dailyRewards;
    int32_t dailyActivity = 0;
    Elements<DailyTaskPM> dailyTasks;
    WithAttachment<bool, pb::GoodsExchangePackDTO> dailyTaskGetItemTrigger;
    IntList agents; // those owned, like the skills
    int32_t equipAgent = 0;
    IntList skills;
    int32_t equipSkill = 0;
    int32_t equipPassiveSkill = 0;
    IntList rechargeRecord;            // what was bought before
    int32_t mvpDiscountRemainTime = 0; // of the month card; without one, 0 or less
    int32_t mvpRewardCount = 0;        // of the month card, still to be taken
    int32_t status = 0;                // a PlayerGameStatus
    bool createCharacterTrigger = false;
    Whole<pb::FightStartDTO> redirectFightServer; // where the match is
    int32_t nation = 0;
    int32_t weeklyEarnCash2 = 0;
    bool facebookBind = false;
    bool googleBind = false;
    int32_t zone = 0;
    bool sdkReward = false; // the reward for binding the account is taken
    Whole<pb::VarnoStatDTO> soloStat;
    Whole<pb::VarnoStatDTO> team2Stat;
    Whole<pb::VarnoStatDTO> team4Stat;
    Whole<pb::VarnoStatDTO> oldStat; // of all these matches
    Whole<pb::TitanStatDTO> titanStat;
    int32_t advSupplyRId = 0; // for an advert watched; so are the next four
    bool advSupplyToggle = false;
    int32_t advSupplyBuffRId = 0;
    bool advSupplyBuffToggle = false;
    int32_t advFightRewardCash2 = 0;
    Whole<pb::ZoneStatusDataListDTO> zoneStatus;
    bool zoneSelectToggle = false;
    bool confirmGDRP = false;             // has accepted the privacy terms
    Bytes exchangeRate;                   // an ExchangeRateDTO
    int32_t challengeStartTimeSecond = 0; // without a challenge, below 0
    int32_t challengeCurrentActive = 0;
    Elements<ChallengeTaskPM> challengeTasks;
    WithAttachment<bool, pb::GoodsExchangePackDTO> challengeTaskGetItemTrigger;
    bool defaultAutoShootToggle = false;
    bool dialog1Toggle = false; // a new player is asked for the mode
};

} // namespace varno
