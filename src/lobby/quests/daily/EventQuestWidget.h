// The day's tasks, those with a reward waiting first, and the two rows of boxes that they fill.
#pragma once

#include "ui/UIComponent.h"

namespace varno {

struct EventQuestInfo;

class EventQuestWidget final : public UIComponent {
public:
    enum class EWidget { GridAdapter, DailyWidget, WeeklyWidget };

    void UpdateList();

private:
    bool Init() override;
    void RegisterListener() override;

    std::vector<Shared<EventQuestInfo>> questInfoList;
    Ref<UIGridAdapter> gridAdapter;
};

} // namespace varno
