#pragma once

// Who plays with whom. Each member's TeamPM says all about the team, so only the open invitations are kept here. What
// is not allowed is refused, or ignored when no client would ask for it.

#include "core/Engine.h"

#include <vector>

namespace varno {
struct TeamPM;
}

namespace practice {

class GameServer;
struct Account;

class Teams {
public:
    static constexpr size_t capacity = 4;

    explicit Teams(GameServer& server) : server(server) {}

    // In the order in which they came. A player without a team is its only member, and leads it.
    std::vector<Account*> Members(Account& account) const;
    static bool IsAlone(Account& account);
    static bool Leads(Account& account);
    static bool AllAreReady(Account& account);

    void Invite(Account& inviter, int32_t invitedUid);
    // Who waits for this player's answer; 0 when nobody does.
    int32_t InviterOf(Account& account) const;
    void Answer(Account& invited, int32_t inviterUid, bool join);
    void SetReady(Account& member, bool ready);
    void Leave(Account& member);
    void SendAway(Account& leader, int32_t memberUid);
    // Who has closed his game is not ready, and if he stays away his team goes on without him.
    void MissTheLost(float seconds);

    // This player has been invited, or his team has changed.
    varno::Delegate<Account*> changed;

private:
    void Reply(Account& inviter, Account& invited, bool join);
    void Join(Account& newcomer, Account& inviter);
    void Publish(const varno::TeamPM& team);

    GameServer& server;
    varno::OrderedMap<int32_t, int32_t> inviters; // by who is invited
    varno::OrderedMap<int32_t, float> secondsAway;
    int32_t lastTeamUid = 0;
};

} // namespace practice
