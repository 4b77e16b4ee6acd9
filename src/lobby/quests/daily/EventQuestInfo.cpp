/*
 * Joins the fixed table row of a task with the player's changing record, from which Adapt sets the
 * listened count and state.
 */
#include "lobby/quests/daily/EventQuestInfo.h"

#include "protocol/models/PlayerPM.h"

#include "economy_generated.h"

namespace varno {

EventQuestInfo::EventQuestInfo(const fbs::DailyTask& row)
    : id(row.Rid()), nameId(row.Taskname()), descId(row.Explain()), formatValue(row.TaskDescription()),
      actCount(row.Active()), expCount(row.Exp()), maxCount(row.Number()),
      type(static_cast<pb::DailyTaskType>(row.Type())) {}

void EventQuestInfo::Adapt(const DailyTaskPM* record) {
    curCount.SetValue(record ? record->count : 0);
    // A status of 1 or more outweighs the count. With status 0 and a maxCount of 5, count 4 is
    // Open.
    if (record && record->status >= 1)
        state.SetValue(QuestState::Claimed);
    else
        state.SetValue(record && record->count >= maxCount ? QuestState::Claimable : QuestState::Open);
}

} // namespace varno
