#include "lobby/team/TeamMateContainer.h"
#include "lobby/LobbyEvents.h"
#include "lobby/match/BareLobby.h"
#include "lobby/team/InvitateMatePanel.h"
#include "practice/lobby/MadeUpPlayers.h"

namespace varno {
namespace {

struct Team : BareLobby {
    static TeamMateContainer& Mates() { return TeamMateContainer::GetInstance(); }

    // The player is 0.
    void Become(int32_t uid, int32_t leader, std::vector<int32_t> members, std::vector<int32_t> ready = {}) {
        const auto uidOf = [&](int32_t who) { return who ? who : Me().player->uid; };
        TeamPM team{.uid = uid, .leader = uidOf(leader)};
        for (const int32_t who : members) {
            const TeamMemberPM member{.uid = uidOf(who), .isReady = std::ranges::count(ready, who) > 0};
            team.member.Add(member.uid, MakeShared<TeamMemberPM>(member));
        }
        Me().team = team;
        Me().team.Tell();
        RunOnline(0.3);
    }

    static std::string Answers() {
        std::string words = std::to_string(Mates().GetTeamMateCount()) + " mates";
        if (Mates().IsSoloTeam()) words += ", solo";
        if (Mates().IsDoubleTeam()) words += ", double";
        if (Mates().IsQuadraTeam()) words += ", quadra";
        if (Mates().IsHostPlayerInTeam()) words += ", in team";
        if (Mates().IsPlayerLeader()) words += ", leads";
        if (Mates().IsCanStartMatch()) words += ", may start";
        if (Mates().IsAllTeamMateReady()) words += ", ready";
        return words;
    }
};

TEST_F(Team, AnswersForEachKindOfTeam) {
    Become(-1, 0, {0, 7});
    EXPECT_EQ(Answers(), "0 mates, solo, may start") << "without a team the members don't count";
    Become(5, 0, {0});
    EXPECT_EQ(Answers(), "0 mates, solo, in team, may start") << "nobody leads a team of one";
    Become(5, 7, {7, 0});
    EXPECT_EQ(Answers(), "1 mates, double, in team");
    EXPECT_EQ(Mates().GetTeamLeaderWithNotPlayer()->GetUniqueID(), 7);
    EXPECT_TRUE(Mates().GetOtherTeamMates().empty());
    Become(5, 7, {7, 0, 8}, {0, 8});
    EXPECT_EQ(Answers(), "2 mates, quadra, in team, ready");
    Become(5, 0, {7, 0, 8, 9}, {7, 8, 9});
    EXPECT_EQ(Answers(), "3 mates, quadra, in team, leads, may start, ready");

    Mates().ClearConitainer();
    Become(5, 0, {7, 0});
    EXPECT_EQ(Answers(), "0 mates, solo, may start, ready") << "in a match it follows nothing";
}

TEST_F(Team, RedrawsTheFriendsOnlyWhenSomebodyComesOrGoes) {
    Become(5, 0, {0, 7, 8});
    std::string told;
    subscriptions.Listen(EventID::FriendDataChange, this, [&] { told += "friends "; });
    subscriptions.Listen(EventID::TeamMateChange, this, [&] { told += "team "; });
    Become(5, 0, {0, 7, 8}, {7});
    Become(5, 0, {0, 7}, {7});
    EXPECT_EQ(told, "team friends team ");
}

TEST_F(Team, AnInvitationGivesWayToANewerOneAndIsDeclinedAfterAMinute) {
    const auto invite = [&](const char* name) {
        server.teams.Invite(practice::MadeUpPlayer(server, name), Me().player->uid);
    };
    invite("Ines");
    RunOnline(30, 0.25);
    invite("Marlo");
    RunOnline(58, 0.25);
    const Ref<InvitateMatePanel> card = FindScreen<InvitateMatePanel>();
    EXPECT_TRUE(card->IsActive());
    RunOnline(3, 0.25);
    EXPECT_FALSE(card->IsActive());
    EXPECT_EQ(server.teams.InviterOf(Me()), 0) << "Marlo has his answer";
    EXPECT_TRUE(Mates().IsSoloTeam());

    invite("Ines");
    RunOnline(1);
    Mates().ClearConitainer();
    RunOnline(1);
    EXPECT_FALSE(card->IsActive()) << "its invitation is gone";
    EXPECT_EQ(Sent(fb::VarnoChannel::E_TEAM_INVITATION_RESULT), 1);
}

} // namespace
} // namespace varno
