/*
 * Opens the daily tasks on a click, unless the matching check stops it, and lights a red dot while
 * a reward can be claimed. UpdateWidget works the dot out afresh from all the records, at Init and
 * whenever they change.
 */
#include "lobby/quests/daily/EventBtn.h"

#include "data/StaticDataManager.h"
#include "game/utility/PlayerStatus.h"
#include "lobby/quests/daily/EventPanel.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/Screens.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(EventBtn, UIComponent) {}

bool EventBtn::Init() {
    OnClick(Object(), &OnEventBtnClicked);
    UpdateWidget();
    return true;
}

void EventBtn::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_dailyTasks, &EventBtn::UpdateWidget);
    Listen(ProxyModelIndex::PlayerPM_dailyTasks_count, &EventBtn::UpdateWidget);
    Listen(ProxyModelIndex::PlayerPM_dailyTasks_status, &EventBtn::UpdateWidget);
}

void EventBtn::OnEventBtnClicked() {
    if (!JovUtility::CheckAndWarnMatching()) OpenScreen<EventPanel>();
}

void EventBtn::UpdateWidget() {
    bool waits = false;
    for (const auto& [rid, task] : Models().PlayerPM()->dailyTasks) {
        const Row row = StaticDataManager::instance().dailyTaskMap.Get(rid);
        // A record without a table row is ignored. For a Number of 3, count 3 with status 0 lights
        // the dot.
        waits |= row && task->count >= row->Number() && task->status == 0;
    }
    Widget(EWidget::RedPoint)->SetActive(waits);
}

} // namespace varno
