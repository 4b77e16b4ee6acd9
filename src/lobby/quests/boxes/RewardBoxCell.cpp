/*
 * Draws one reward box and handles a click on it, with the parts common to daily and weekly boxes
 * in the base class. A cell repaints whenever the state of its shared box changes, and never sets
 * that state itself. SetCell has to come before any click or ShowActivity, as both read the box.
 */
#include "lobby/quests/boxes/RewardBoxCell.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"
#include "lobby/quests/boxes/EventRewardPanel.h"
#include "net/session/requests/QuestRequests.h"
#include "services/Analytics.h"
#include "ui/Screens.h"

namespace varno {

DESCRIBE(EventQuestDailyRewardCell, UIComponent) {}
DESCRIBE(EventQuestWeeklyRewardCell, UIComponent) {}

void RewardBoxCell::SetCell(const Shared<EventQuestRewardInfo>& box) {
    info = box;
    info->descId = row.descId;
    // Each call would add one more listener, hence a single SetCell for each cell.
    Listen(info->state, [this](QuestState, QuestState now) { ShowState(now); });
    ShowState(info->state.Value());
}

void RewardBoxCell::TintIcon(const Slot& icon, QuestState state) {
    constexpr Color NormalColor{1, 1, 1, 1}, ReceivedColor{1, 1, 1, 0.5f};
    Widget<Image>(icon)->SetColor(state == QuestState::Claimed ? ReceivedColor : NormalColor);
}

void RewardBoxCell::OnIconClicked() {
    if (info->state.Value() != QuestState::Claimable) {
        OpenScreen<EventRewardPanel>(info);
        return;
    }
    // The box stays Claimable until the widget's Update finds its id among the player's claimed
    // rewards. The same change of that list closes the waiting panel opened here, so row.waiting
    // must match the id that the widget closes.
    GainDailyTaskReward(info->id);
    WaitingPanel::TryOpen(row.waiting);
    EventManager::instance().BroadCast(EventID::TFX_CLICK_DAILY_TASK_UI);
    Analytics::Event(row.analytics);
}

bool EventQuestDailyRewardCell::Init() {
    OnClick(EWidget::Icon, [this] { OnIconClicked(); });
    return true;
}

void EventQuestDailyRewardCell::ShowState(QuestState state) {
    TintIcon(EWidget::Icon, state);
    Widget(EWidget::Highlight)->SetActive(state == QuestState::Claimable);
    Widget(EWidget::Finished)->SetActive(state == QuestState::Claimed);
}

bool EventQuestWeeklyRewardCell::Init() {
    OnClick(EWidget::Icon, [this] { OnIconClicked(); });
    return true;
}

void EventQuestWeeklyRewardCell::ShowState(QuestState state) {
    TintIcon(EWidget::Icon, state);
    Widget(EWidget::Highlight)->SetActive(state == QuestState::Claimable);
}

// An activity of 30 towards a cost of 120 fills a quarter. A box that costs nothing, such as one
// without a table row, counts as full, which also avoids dividing by zero.
void EventQuestWeeklyRewardCell::ShowActivity(int32_t activity) {
    const int32_t needed = info->activityValue;
    Widget<Text>(EWidget::ActivityText)->SetString(std::to_string(needed));
    Widget<Image>(EWidget::Fill)
        ->SetFillAmount(needed > 0 ? static_cast<float>(activity) / static_cast<float>(needed) : 1);
}

} // namespace varno
