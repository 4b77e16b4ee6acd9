// The boxes of the week, each with a gauge. While the panel lives, none of them closes again.
#pragma once

#include "lobby/quests/boxes/EventQuestRewardInfo.h"
#include "ui/UIComponent.h"

namespace varno {

class EventQuestWeeklyRewardCell;

class EventQuestWeeklyRewardWidget final : public UIComponent {
public:
    enum class EWidget { ActiveText, CellsRoot };

private:
    bool Init() override;
    void RegisterListener() override;
    void Update();

    RewardBoxes infos;
    std::vector<Ref<EventQuestWeeklyRewardCell>> cells;
};

} // namespace varno
