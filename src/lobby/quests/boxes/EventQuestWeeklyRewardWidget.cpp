/*
 * Shows the player's weekly activity and a row of reward boxes, one for each child of the cells'
 * root. Update writes the box states, which the cells listen to, and then passes the activity to
 * the cells directly, since a gauge moves even when no state changes.
 */
#include "lobby/quests/boxes/EventQuestWeeklyRewardWidget.h"

#include "engine/ui/Text.h"
#include "lobby/quests/boxes/RewardBoxCell.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

DESCRIBE(EventQuestWeeklyRewardWidget, UIComponent) {}

bool EventQuestWeeklyRewardWidget::Init() {
    constexpr int32_t firstRid = 101;
    const Ref<GameObject> cellsRoot = Widget(EWidget::CellsRoot);
    infos = ReadRewardBoxes(firstRid, cellsRoot->ChildCount());
    for (int32_t i = 0; const auto& info : infos) {
        cells.emplace_back(AddWidget<EventQuestWeeklyRewardCell>(cellsRoot->ChildAt(i++)))->SetCell(info);
    }
    Update();
    return true;
}

void EventQuestWeeklyRewardWidget::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_weeklyActivity, &EventQuestWeeklyRewardWidget::Update);
    Listen(ProxyModelIndex::PlayerPM_weeklyRewards, [this] {
        Update();
        WaitingPanel::TryClose(WaitingID::WaitReceiveWeeklyReward);
    });
}

void EventQuestWeeklyRewardWidget::Update() {
    const PlayerPM& player = *Models().PlayerPM();
    Widget<Text>(EWidget::ActiveText)->SetString(std::to_string(player.weeklyActivity));
    for (const Shared<EventQuestRewardInfo>& box : infos) {
        // A state moves only forward here. If a box costing 100 became Claimable and the activity
        // then fell to 0, it would stay Claimable, and a Claimed one stays so even if its id
        // leaves the list.
        if (std::ranges::count(*player.weeklyRewards, box->id) > 0)
            box->state.SetValue(QuestState::Claimed);
        else if (box->state.Value() == QuestState::Open && player.weeklyActivity >= box->activityValue)
            box->state.SetValue(QuestState::Claimable);
    }
    for (const Ref<EventQuestWeeklyRewardCell>& cell : cells) cell->ShowActivity(player.weeklyActivity);
}

} // namespace varno
