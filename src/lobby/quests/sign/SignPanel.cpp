/*
 * Shows seven days of rewards and lets the player take the next one when the countdown is not
 * running. UpdateWidget reads the time left and the record, chooses the table and the number of
 * days done, and has ShowWeek fill the cells. The sign button and the clickable cell broadcast the
 * same event, which OnSign answers by sending the request and hiding the panel.
 */
#include "lobby/quests/sign/SignPanel.h"

#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/time/LocalTime.h"
#include "data/StaticDataManager.h"
#include "engine/time/Time.h"
#include "engine/ui/control/Button.h"
#include "lobby/quests/sign/SignRewardCell.h"
#include "net/session/requests/RewardRequests.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "services/Analytics.h"

#include "common_generated.h"
#include "economy_generated.h"

namespace varno {

namespace {

// The record counts the days of the first week from 0, and those of each later one from here.
constexpr int32_t firstRegularRecord = 10;

// The first thing that the row lists.
template<class Table> SignRewardInfo RewardOfDay(const Table& row) {
    // ProbDrop is looked at only if ChestDrop is empty. With both empty, the count and the item
    // stay 0.
    SignRewardInfo info;
    if (const auto& drops = Each(row.ChestDrop()); drops.size() > 0) {
        info = {drops.Get(0)->Count(), drops.Get(0)->DropID()};
    } else if (const auto& chances = Each(row.ProbDrop()); chances.size() > 0) {
        info = {chances.Get(0)->Count(), chances.Get(0)->DropID()};
    }
    if (const ItemResInfo* item = StaticDataManager::instance().TryGetItemResInfo(info.dropId))
        info.nameId = item->nameId;
    return info;
}

} // namespace

DESCRIBE(SignPanel, UIComponent) {}

float SignPanel::GetLeftSeconds() { return JovUtility::GetLeftSeconds(Models().PlayerPM()->signRewardFreshTime); }

bool SignPanel::Init() {
    const Ref<GameObject> gridRoot = Widget(EWidget::GridRoot);
    for (int32_t day = 0; Ref<SignRewardCell> & cell : cells)
        cell = AddWidget<SignRewardCell>(gridRoot->ChildAt(day++));
    countdown.Bind(Widget<Text>(EWidget::HourText), Widget<Text>(EWidget::TimeText));
    OnClick(EWidget::SignBtn, EventID::SignPanel_Sign);
    OnClick(EWidget::ReturnBtn, [this] { SetActive(false); });
    return true;
}

void SignPanel::RegisterListener() {
    Listen(EventID::SignPanel_Sign, &SignPanel::OnSign);
    Follow(ProxyModelIndex::PlayerPM_signRewardFreshTime, &SignPanel::UpdateWidget);
    Listen(ProxyModelIndex::PlayerPM_signRewardRecord, &SignPanel::UpdateWidget);
}

void SignPanel::SetActive(bool isActive) {
    if (isActive) UpdateWidget();
    UIComponent::SetActive(isActive);
}

void SignPanel::OnFrame() {
    if (countdown.Advance(Time::Delta())) UpdateWidget();
}

void SignPanel::UpdateWidget() {
    // Set first, because isDue below and the clickable day in ShowWeek both depend on whether the
    // countdown runs.
    countdown.Set(GetLeftSeconds());
    const bool isDue = !countdown.Runs();
    Widget<engine::Button>(EWidget::SignBtn)->SetInteractable(isDue);
    Widget(EWidget::TimeText)->SetActive(!isDue);

    const StaticDataManager& data = StaticDataManager::instance();
    const int32_t record = Models().PlayerPM()->signRewardRecord;
    // Record 3 shows the first week with 3 days done, and 12 a regular week with 2 done. Record 7
    // shows the full first week until the next reward is due, then a regular week with none done.
    if (record >= firstRegularRecord)
        ShowWeek(data.signMap, record - firstRegularRecord);
    else if (record == CellCount && isDue)
        ShowWeek(data.signMap, 0);
    else
        ShowWeek(data.newSignMap, record);
}

template<class Table> void SignPanel::ShowWeek(const Table& rows, int32_t done) {
    for (int32_t day = 0; const Ref<SignRewardCell>& cell : cells) {
        // Rows are keyed from 1, so the day is raised before the lookup. With 2 days done, days 1
        // and 2 are marked finished and day 3 is the one that may be clicked.
        if (const Row row = rows.Get(++day)) {
            cell->SetCell(RewardOfDay(*row));
            cell->SetFinish(day <= done);
        }
        // Has to follow SetCell, which turns clicking off.
        cell->SetCanClick(day == done + 1 && !countdown.Runs());
    }
}

void SignPanel::OnSign() {
    GainSignReward();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_SIGN_UI);
    Analytics::Event("DailySign");
    SetActive(false);
}

} // namespace varno
