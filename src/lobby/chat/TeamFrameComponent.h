// The chat's tab of the team: its members, and what they have written since it was formed.
#pragma once

#include "ui/UIBase.h"

namespace varno {

class BubbleComponent;

class TeamFrameComponent final : public UIBase<TeamFrameComponent> {
public:
    enum class EWidget { GridContain, BubbleContain };

    // Takes the last line that the server has sent, if it is to the team.
    void UpdateTeamChat();
    void SetActive(bool isActive) override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RefressBubbleUI();

    Ref<UIGridAdapter> members;
    Ref<BubbleComponent> bubble;
    bool wasAlone = true;
};

} // namespace varno
