// The chat's tab of the team: its members, and what they have written since it was formed.
#pragma once

#include "lobby/team/TeamMateContainer.h"
#include "protocol/Messages.h"
#include "ui/UIBase.h"

namespace varno {

class BubbleComponent;

class TeamFrameComponent final : public UIBase<TeamFrameComponent> {
public:
    enum class EWidget { GridContain, BubbleContain };

    void UpdateTeamChat(const pb::ChatDTO& chat);
    void OnShown() override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RefressBubbleUI();

    Ref<UIGridAdapter> members;
    Ref<BubbleComponent> bubble;
    int32_t shownTeam = TeamPlayer::noTeam;
};

} // namespace varno
