// A box that opens once the player's tasks have earned him so much activity.
#pragma once

#include "lobby/quests/QuestRewards.h"
#include "lobby/quests/daily/EventQuestInfo.h"

namespace varno {

struct EventQuestRewardInfo {
    void Adapt(const fbs::DailyTaskReward& row);

    int32_t id = 0;
    int32_t activityValue = 0;
    QuestRewards reward; // what may be in it
    ListenedValue<QuestState> state{QuestState::Open};
    int32_t descId = 0;
};

using RewardBoxes = std::vector<Shared<EventQuestRewardInfo>>;

// So many, from the rows with this rid and the next ones, the cheapest first. One without a row is empty and free.
RewardBoxes ReadRewardBoxes(int32_t firstRid, int32_t count);

} // namespace varno
