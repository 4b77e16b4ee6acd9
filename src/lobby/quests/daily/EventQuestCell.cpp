/*
 * Shows one daily task with its rewards, its progress and the button that suits its state. SetCell
 * ties the cell to an EventQuestInfo and listens to its count and state, so later changes redraw
 * just the progress and the buttons. A claim opens a waiting panel, which EventQuestWidget closes
 * when a task status update arrives.
 */
#include "lobby/quests/daily/EventQuestCell.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/ui/Text.h"
#include "lobby/quests/TaskRoutes.h"
#include "lobby/quests/daily/EventQuestInfo.h"
#include "net/session/requests/QuestRequests.h"
#include "services/Analytics.h"
#include "ui/text/LocalizationText.h"
#include "ui/widget/CountWidget.h"
#include "ui/window/WaitingPanel.h"

#include "varno_pb.pb.h"

namespace varno {

using EventQuestItemCell = EventQuestCell::ItemCell;
DESCRIBE(EventQuestItemCell, UIComponent) {}
DESCRIBE(EventQuestCell, UICell) {}

void EventQuestCell::ItemCell::SetCount(int32_t count) {
    Widget<Text>(EWidget::CountText)->SetString(std::to_string(count));
}

bool EventQuestCell::Init() {
    actCell = AddWidget<ItemCell>(EWidget::ActItem);
    expCell = AddWidget<ItemCell>(EWidget::ExpItem);
    countWidget = AddWidget<varno::CountWidget>(EWidget::CountWidget);
    OnClick(EWidget::ReceiveBtn, &EventQuestCell::OnReceiveBtnClicked);
    OnClick(EWidget::GotoBtn, &EventQuestCell::OnGotoBtnClicked);
    return true;
}

void EventQuestCell::SetCell(const ListItem& item) {
    info = item.Record<EventQuestInfo>();
    // The cell may have shown another task before. Without this, changes of that task would go on
    // redrawing the cell.
    watched.Clear();
    watched.Listen(info->state, this, &EventQuestCell::ShowProgress);
    watched.Listen(info->curCount, this, &EventQuestCell::ShowProgress);

    Widget<LocalizationText>(EWidget::NameText)->SetId(info->nameId);
    const Ref<LocalizationText> descText = Widget<LocalizationText>(EWidget::DescText);
    // The login text is set as it stands, while the other types have formatValue put into theirs.
    if (info->type == pb::DAILYTASK_LOGIN)
        descText->SetId(info->descId);
    else
        descText->Format(info->descId, {info->formatValue});
    actCell->SetCount(info->actCount);
    expCell->SetCount(info->expCount);
    countWidget->SetMax(info->maxCount);
    ShowProgress();
}

void EventQuestCell::ShowProgress() {
    countWidget->SetCur(info->curCount.Value());
    // The two conditions exclude each other, and a Claimed task shows neither button.
    Widget(EWidget::GotoBtn)->SetActive(info->state.Value() == QuestState::Open);
    Widget(EWidget::ReceiveBtn)->SetActive(info->state.Value() == QuestState::Claimable);
}

void EventQuestCell::OnReceiveBtnClicked() {
    // The state is checked again at the click, so a request goes out only for a reward that is
    // claimable at that moment.
    if (info->state.Value() != QuestState::Claimable) return;
    GainDailyTaskActivity(info->id);
    WaitingPanel::TryOpen(WaitingID::WaitReceiveQuest);
    EventManager::instance().BroadCast(EventID::TFX_CLICK_DAILY_TASK_UI);
    Analytics::Event("MissionReward");
}

void EventQuestCell::OnGotoBtnClicked() {
    if (info->state.Value() == QuestState::Open) GoToTask(info->type);
}

} // namespace varno
