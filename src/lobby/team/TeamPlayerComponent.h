#pragma once

// The team as a row of heads, the leader first; hidden while the player is alone. It keeps TeamMateContainer going, and
// the bar at the bottom of the lobby comes and goes with it.

#include "ui/UIBase.h"

#include <array>

namespace varno {

class LeaveTheTeam;
class TeamPlayerHeadComponent;

class TeamPlayerComponent final : public UIBase<TeamPlayerComponent> {
public:
    enum class EWidget { TeamMateOne, TeamMateTwo, TeamMateThree, TeamMateFour, AddPlayer };

    void SetActive(bool isActive) override;

private:
    void SetUIObject() override;
    void RegisterListener() override;
    void RemoveListener() override;
    void Refress() override;
    void OnStatusUpdate();

    std::array<Ref<TeamPlayerHeadComponent>, 4> heads;
    Ref<LeaveTheTeam> teamBar;
};

} // namespace varno
