/*
 * Builds one EventQuestInfo for each row of the daily task table and keeps these objects from then
 * on. Every change of the player's records is written into them, after which they are sorted and
 * given to the grid. The boxes for the day and the week are added as widgets beside it.
 */
#include "lobby/quests/daily/EventQuestWidget.h"

#include "data/StaticDataManager.h"
#include "lobby/quests/boxes/EventQuestDailyRewardWidget.h"
#include "lobby/quests/boxes/EventQuestWeeklyRewardWidget.h"
#include "lobby/quests/daily/EventQuestCell.h"
#include "lobby/quests/daily/EventQuestInfo.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/list/UIGridAdapter.h"
#include "ui/window/WaitingPanel.h"

#include <algorithm>

namespace varno {

DESCRIBE(EventQuestWidget, UIComponent) {}

bool EventQuestWidget::Init() {
    gridAdapter = AddGrid<EventQuestCell>(EWidget::GridAdapter);
    AddWidget<EventQuestDailyRewardWidget>(EWidget::DailyWidget);
    AddWidget<EventQuestWeeklyRewardWidget>(EWidget::WeeklyWidget);
    for (const auto& [rid, row] : StaticDataManager::instance().dailyTaskMap) {
        questInfoList.push_back(MakeShared<EventQuestInfo>(*row));
    }
    UpdateList();
    return true;
}

void EventQuestWidget::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_dailyTasks, &EventQuestWidget::UpdateList);
    Listen(ProxyModelIndex::PlayerPM_dailyTasks_count, &EventQuestWidget::UpdateList);
    Listen(ProxyModelIndex::PlayerPM_dailyTasks_status, [this] {
        UpdateList();
        // A status change is taken as the answer to a claim, so the waiting panel opened by
        // EventQuestCell can go.
        WaitingPanel::TryClose(WaitingID::WaitReceiveQuest);
    });
}

void EventQuestWidget::UpdateList() {
    for (const Shared<EventQuestInfo>& info : questInfoList)
        info->Adapt(Models().PlayerPM()->dailyTasks.Get(info->id).get());
    std::ranges::sort(questInfoList, {}, [](const Shared<EventQuestInfo>& info) {
        const QuestState state = info->state.Value();
        // False sorts before true: Claimable gives (false, false), Open (true, false) and Claimed
        // (true, true). The id settles the order within a group.
        return std::tuple(state != QuestState::Claimable, state == QuestState::Claimed, info->id);
    });
    gridAdapter->Refresh(questInfoList);
}

} // namespace varno
