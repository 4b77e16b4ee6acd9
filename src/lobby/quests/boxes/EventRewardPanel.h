// What a box may hold, and how likely each thing is. Its opener creates it and broadcasts EventReward.
#pragma once

#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

struct EventQuestRewardInfo;

class EventRewardPanel final : public UIBase<EventRewardPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::EventRewardPath;
    enum class EWidget { Grid, Desc, Button, Bolder, ButtonText };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void EventRewardOpen(Shared<EventQuestRewardInfo> info);

    Ref<UIGridAdapter> grid;
};

} // namespace varno
