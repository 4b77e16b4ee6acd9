// What a box may hold, and how likely each thing is.
#pragma once

#include "lobby/LobbyEvents.h"
#include "ui/UIBase.h"
#include "ui/UIStaticDataPath.h"

namespace varno {

class EventRewardPanel final : public UIBase<EventRewardPanel> {
public:
    static constexpr std::string_view windowPath = UIStaticDataPath::EventRewardPath;
    static constexpr Event openedBy = EventID::EventReward;
    enum class EWidget { Grid, Desc, Button, Bolder, ButtonText };

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void EventRewardOpen(Shared<EventQuestRewardInfo> info);

    Ref<UIGridAdapter> grid;
};

} // namespace varno
