#pragma once

// What the player can do about one member of the team: ask to be friends, send away, or, about oneself, leave.

#include "ui/UIComponent.h"

namespace varno {

struct TeamPlayer;

class TeamTipComponet final : public UIComponent {
public:
    enum class EWidget { KickOut, AddFriend, LeaveTeam };

    void Refress(const Shared<TeamPlayer>& member);

private:
    bool Init() override;
    void RegisterListener() override;
    void ShowButtons();
    void RefressAddFriend();
    void AddFriend();
    void KickOut();

    Shared<TeamPlayer> teamMate;
};

} // namespace varno
