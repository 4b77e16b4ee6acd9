// A box of either row. A touch on it takes what is in it, or else shows what may be.
#pragma once

#include "lobby/quests/boxes/EventQuestRewardInfo.h"
#include "ui/UIComponent.h"
#include "ui/window/WaitingPanel.h"

namespace varno {

class RewardBoxCell : public UIComponent {
public:
    // Once.
    void SetCell(const Shared<EventQuestRewardInfo>& box);

protected:
    struct Row {
        int32_t descId;
        WaitingID waiting;
        std::string_view analytics;
    };

    explicit RewardBoxCell(const Row& row) : row(row) {}
    virtual void ShowState(QuestState state) = 0;
    // Paler once it is empty.
    void TintIcon(const Slot& icon, QuestState state);
    void OnIconClicked();

    Shared<EventQuestRewardInfo> info;

private:
    const Row row;
};

class EventQuestDailyRewardCell final : public RewardBoxCell {
public:
    enum class EWidget { Icon, Highlight, Finished };

    EventQuestDailyRewardCell() : RewardBoxCell({18154, WaitingID::WaitReceiveDailyReward, "MissionBoxReward"}) {}

private:
    bool Init() override;
    void ShowState(QuestState state) override;
};

class EventQuestWeeklyRewardCell final : public RewardBoxCell {
public:
    enum class EWidget { Icon, Fill, ActivityText, Highlight };

    EventQuestWeeklyRewardCell() : RewardBoxCell({18155, WaitingID::WaitReceiveWeeklyReward, "MissionWeekBox"}) {}
    void ShowActivity(int32_t activity);

private:
    bool Init() override;
    void ShowState(QuestState state) override;
};

} // namespace varno
