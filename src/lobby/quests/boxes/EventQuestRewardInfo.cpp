/*
 * Turns rows of the static table into the shared boxes that the daily and weekly widgets show.
 */
#include "lobby/quests/boxes/EventQuestRewardInfo.h"

#include "data/StaticDataManager.h"
#include "ui/widget/LocalReward.h"

#include "common_generated.h"
#include "economy_generated.h"

#include <algorithm>

namespace varno {

void EventQuestRewardInfo::Adapt(const fbs::DailyTaskReward& row) {
    id = row.Rid();
    activityValue = row.Active();
    reward.clear();
    for (const fbs::ProbDrop* drop : Each(row.ProbDrop())) {
        reward.emplace_back(RewardOfItem(drop->DropID(), drop->Count()))->weight = drop->Probability();
    }
    // However many chest drops the row lists, they add a single entry.
    if (Each(row.ChestDrop()).size() > 0) reward.push_back(TaskChestReward());
}

RewardBoxes ReadRewardBoxes(int32_t firstRid, int32_t count) {
    RewardBoxes boxes;
    for (int32_t rid = firstRid; rid < firstRid + count; ++rid) {
        EventQuestRewardInfo& box = *boxes.emplace_back(MakeShared<EventQuestRewardInfo>());
        if (const Row row = StaticDataManager::instance().dailyTaskRewardMap.Get(rid)) box.Adapt(*row);
    }
    // The id breaks ties, so boxes of equal cost keep a fixed order. The daily line's FillFor
    // counts on the rising costs.
    std::ranges::sort(boxes, {}, [](const auto& box) { return std::pair(box->activityValue, box->id); });
    return boxes;
}

} // namespace varno
