// The boxes of the day, above a line that grows with the player's activity.
#pragma once

#include "lobby/quests/boxes/EventQuestRewardInfo.h"
#include "ui/UIComponent.h"

namespace varno {

// The line, with a mark for each box.
class EventQuestDailyRewardSlider final : public UIComponent {
public:
    enum class EWidget { LineImage, CircleRoot };

    class ActiveCell final : public UIComponent {
    public:
        enum class EWidget { Highlight, ActiveText };

        // Once.
        void SetCell(EventQuestRewardInfo& box);
    };

    void SetBoxes(const RewardBoxes& boxes);
    void SetFill(float amount);
    // The boxes stand at equal distances, whatever they cost: the first at 0, the last at 1.
    static float FillFor(const RewardBoxes& boxes, int32_t activity);
};

class EventQuestDailyRewardWidget final : public UIComponent {
public:
    enum class EWidget { ActiveText, BoxRoot, ActiveSlider };

private:
    bool Init() override;
    void RegisterListener() override;
    void Update();

    RewardBoxes infos;
    Ref<EventQuestDailyRewardSlider> activeSlider;
};

} // namespace varno
