// A task of the day, and how far the player is with it.
#pragma once

#include "core/events/ListenedValue.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "protocol/Messages.h"
#include "ui/list/TemplateForCell.h"

namespace varno {

struct DailyTaskPM;

// Of a task, or of a box.
enum class QuestState { Open, Claimable, Claimed };

struct EventQuestInfo final : ListRecord {
    explicit EventQuestInfo(const fbs::DailyTask& row);
    // Without a record he has not begun.
    void Adapt(const DailyTaskPM* record);

    int32_t id = 0;
    int32_t nameId = 0;
    int32_t descId = 0;
    int32_t formatValue = 0; // for the description
    int32_t actCount = 0;    // what it earns
    int32_t expCount = 0;
    int32_t maxCount = 0;
    pb::DailyTaskType type{};
    ListenedValue<int32_t> curCount{0};
    ListenedValue<QuestState> state{QuestState::Open};
};

} // namespace varno
