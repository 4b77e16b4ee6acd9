#pragma once

// The player's team: who is in it, who leads it, who is ready, and the invitation that came last. It is built anew
// whenever the server changes something, and then TeamMateChange goes out.
//
//     if (!TeamMateContainer::GetInstance().IsCanStartMatch()) ...
//
// Before InitContainer and after ClearConitainer it answers as for a player who is alone.

#include "core/events/Subscriptions.h"
#include "lobby/team/PlayerBase.h"
#include "ui/list/TemplateModel.h"

namespace varno {

struct TeamPlayer final : PlayerBase {
    static constexpr int32_t noTeam = -1;

    int32_t hatRid = 0;
    int32_t bagRid = 0;
    int32_t teamID = noTeam;
    bool isReady = false;
    bool isLeader = false;
    bool isPlayer = false; // the one at this device
    bool isFriend = false;
    int32_t heroId = 0;     // the agent
    bool heroGender = true; // male
};

// Its elements are all members, the player first.
class TeamMateContainer final : public TemplateForContainer<TeamMateContainer, TeamPlayer> {
public:
    using Players = std::vector<Shared<TeamPlayer>>;

    // It follows the server until each InitContainer has had its ClearMQWhileClose.
    void InitContainer() override;
    void ClearMQWhileClose() override;
    void ClearConitainer() override;
    // Builds the team anew from the models.
    void SetTeamMate();

    bool IsSoloTeam() const { return !elementList || GetAllElementCount() == 1; }
    // noTeam when he is alone.
    int32_t TeamUid() const { return IsSoloTeam() ? TeamPlayer::noTeam : GetPlayer()->teamID; }
    bool IsDoubleTeam() const { return GetAllElementCount() == 2; }
    bool IsQuadraTeam() const { return GetAllElementCount() > 2; }
    // Nobody leads a team of one.
    bool IsPlayerLeader() const { return GetPlayer() && GetPlayer()->isLeader; }
    bool IsHostPlayerInTeam() const { return GetPlayer() && GetPlayer()->teamID > 0; }
    bool IsCanStartMatch() const { return IsSoloTeam() || IsPlayerLeader(); }
    // The leader need not say so.
    bool IsAllTeamMateReady() const;

    Shared<TeamPlayer> GetPlayer() const { return GetAllElementCount() > 0 ? elementList->front() : nullptr; }
    // All but the player.
    const Players& GetTeamPlayer() const { return teamMates; }
    int32_t GetTeamMateCount() const { return static_cast<int32_t>(teamMates.size()); }
    // All but the player and the leader.
    const Players& GetOtherTeamMates() const { return otherMates; }
    // None when the player leads.
    Shared<TeamPlayer> GetTeamLeaderWithNotPlayer() const;

    static bool IsYourFriend(const TeamPlayer& teamMate);
    // True for a male agent, and for one that is not known.
    static bool GetAgentGender(int32_t rid);

    // Who invites the player, and to which team. A newer invitation replaces the older one.
    void SetInvateMate(Shared<TeamPlayer> mate);
    const Shared<TeamPlayer>& GetInvateMate() const { return invitate; }

private:
    Players teamMates;
    Players otherMates;
    Shared<TeamPlayer> invitate;
    Subscriptions subscriptions;
    int32_t users = 0;
};

} // namespace varno
