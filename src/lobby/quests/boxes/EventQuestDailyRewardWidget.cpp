/*
 * Shows the player's daily activity as a number and as a filling line, next to the reward boxes
 * that it opens. Init reads the boxes and hands the same shared objects to the box cells and to
 * the marks on the line. From then on Update writes the box states, and cells and marks repaint
 * themselves by listening to them.
 */
#include "lobby/quests/boxes/EventQuestDailyRewardWidget.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "lobby/quests/boxes/RewardBoxCell.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include <algorithm>

namespace varno {

using DailyRewardActiveCell = EventQuestDailyRewardSlider::ActiveCell;
DESCRIBE(DailyRewardActiveCell, UIComponent) {}
DESCRIBE(EventQuestDailyRewardSlider, UIComponent) {}
DESCRIBE(EventQuestDailyRewardWidget, UIComponent) {}

void EventQuestDailyRewardSlider::ActiveCell::SetCell(EventQuestRewardInfo& box) {
    const auto show = [this](QuestState, QuestState now) {
        Widget(EWidget::Highlight)->SetActive(now != QuestState::Open);
    };
    Widget<Text>(EWidget::ActiveText)->SetString(std::to_string(box.activityValue));
    Listen(box.state, show);
    show({}, box.state.Value());
}

void EventQuestDailyRewardSlider::SetBoxes(const RewardBoxes& boxes) {
    const Ref<GameObject> marks = Widget(EWidget::CircleRoot);
    for (int32_t i = 0; i < marks->ChildCount(); ++i) {
        AddWidget<ActiveCell>(marks->ChildAt(i))->SetCell(*boxes.at(static_cast<size_t>(i)));
    }
}

void EventQuestDailyRewardSlider::SetFill(float amount) { Widget<Image>(EWidget::LineImage)->SetFillAmount(amount); }

// Needs boxes in rising order of cost, as ReadRewardBoxes returns them. With costs 20, 60 and 100
// and an activity of 70, next is the third box, way is 10 / 40 = 0.25, and the result is (1 +
// 0.25) / 2 = 0.625. An empty list gives 0, and a single box gives 0 or 1, so the last division
// never sees a zero.
float EventQuestDailyRewardSlider::FillFor(const RewardBoxes& boxes, int32_t activity) {
    const auto next = std::ranges::find_if(boxes, [&](const auto& box) { return box->activityValue > activity; });
    if (next == boxes.begin()) return 0;
    if (next == boxes.end()) return 1;
    const int32_t from = next[-1]->activityValue, to = (*next)->activityValue;
    const float way = static_cast<float>(activity - from) / static_cast<float>(to - from);
    return (static_cast<float>(next - boxes.begin() - 1) + way) / static_cast<float>(boxes.size() - 1);
}

bool EventQuestDailyRewardWidget::Init() {
    constexpr int32_t firstRid = 1;
    const Ref<GameObject> boxRoot = Widget(EWidget::BoxRoot);
    infos = ReadRewardBoxes(firstRid, boxRoot->ChildCount());
    for (int32_t i = 0; const auto& info : infos)
        AddWidget<EventQuestDailyRewardCell>(boxRoot->ChildAt(i++))->SetCell(info);
    activeSlider = AddWidget<EventQuestDailyRewardSlider>(EWidget::ActiveSlider);
    activeSlider->SetBoxes(infos);
    // Must come after the slider is made, because Update sets its fill.
    Update();
    return true;
}

void EventQuestDailyRewardWidget::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_dailyActivity, &EventQuestDailyRewardWidget::Update);
    Listen(ProxyModelIndex::PlayerPM_dailyRewards, [this] {
        Update();
        WaitingPanel::TryClose(WaitingID::WaitReceiveDailyReward);
    });
}

void EventQuestDailyRewardWidget::Update() {
    const PlayerPM& player = *Models().PlayerPM();
    Widget<Text>(EWidget::ActiveText)->SetString(std::to_string(player.dailyActivity));
    activeSlider->SetFill(EventQuestDailyRewardSlider::FillFor(infos, player.dailyActivity));
    // Each state is worked out afresh, so a box goes back to Open when its id is no longer among
    // the claimed ones and the activity is below its cost.
    for (const Shared<EventQuestRewardInfo>& box : infos) {
        if (std::ranges::count(*player.dailyRewards, box->id) > 0)
            box->state.SetValue(QuestState::Claimed);
        else
            box->state.SetValue(player.dailyActivity >= box->activityValue ? QuestState::Claimable : QuestState::Open);
    }
}

} // namespace varno
