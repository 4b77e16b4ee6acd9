// Teams of real accounts, and the company that a player gets who is left alone.
#include "data/StaticDataManager.h"
#include "net/session/JovLobbyClient.h"
#include "practice/Account.h"
#include "practice/Lessons.h"
#include "practice/lobby/Queue.h"
#include "practice/match/Match.h"
#include "practice/samples/Samples.h"
#include "support/Guest.h"

#include "economy_generated.h"
#include "varno_protocol_generated.h"

#include <gtest/gtest.h>

namespace {

using practice::Account;

// Gives each test five players who have accounts but no links. Teams works on the accounts
// directly, so most rules can be checked without letting time pass; only the tests about links,
// matches and waiting call RunOnline.
struct PracticeTeams : testing::Test {
    PracticeTeams() {
        for (int32_t uid = 1; uid <= 5; ++uid) {
            practice::AddPlayer(server.AddAccount(uid), uid);
            practice::AddLobby(Player(uid));
        }
    }
    Account& Player(int32_t uid) { return *server.FindPlayer(uid); }
    // An answer counts only while that inviter's invitation is open, so the invitation has to come
    // first.
    void Join(int32_t uid, int32_t inviter) {
        teams.Invite(Player(inviter), uid);
        teams.Answer(Player(uid), inviter, true);
    }
    // As that player is told it, with a star for the leader.
    std::string TeamOf(int32_t uid) {
        // A team's uid of -1 stands for no team. Otherwise each member is followed by a star or
        // nothing and then a space, so a full team led by 1 reads "1* 2 3 4 ", with the space at
        // the end.
        std::string text = Player(uid).team->uid == -1 ? "alone" : "";
        for (const auto& [member, record] : Player(uid).team->member) {
            if (text != "alone") text += std::to_string(member) + (member == Player(uid).team->leader ? "* " : " ");
        }
        return text;
    }

    practice::GameServer server;
    practice::Teams& teams = server.teams;
};

TEST_F(PracticeTeams, TakeOnlyTheInvitedAndNoMoreThanFour) {
    teams.Answer(Player(2), 1, true);
    EXPECT_EQ(TeamOf(2), "alone");

    // Player 5 is invited while there is still room and answers only when 2, 3 and 4 have joined.
    // The limit must therefore be checked at the answer, not just at the invitation.
    teams.Invite(Player(1), 5);
    for (const int32_t uid : {2, 3, 4}) Join(uid, 1);
    teams.Answer(Player(5), 1, true);
    EXPECT_EQ(TeamOf(5), "alone") << "the team has filled up meanwhile";
    EXPECT_EQ(TeamOf(3), "1* 2 3 4 ");

    // Player 2 does not lead, so 3 stays. Then the leader sends 4 away and leaves, which passes
    // the lead to 2.
    teams.SendAway(Player(2), 3);
    teams.SendAway(Player(1), 4);
    teams.Leave(Player(1));
    EXPECT_EQ(TeamOf(3), "2* 3 ");
    // Joining 5 takes 3 out of the old team. That leaves 2 by himself, and a team of one is
    // dissolved, as the last check shows.
    Join(3, 5);
    EXPECT_EQ(TeamOf(3), "5* 3 ");
    for (const int32_t uid : {1, 2, 4}) EXPECT_EQ(TeamOf(uid), "alone") << uid;
}

TEST_F(PracticeTeams, TheFirstInviterHearsThatAnotherCameBetween) {
    Guest first(server, 1);
    first.Send(varno::fb::VarnoChannel::E_LOBBY_LOGIN);
    teams.Invite(Player(1), 2);
    RunOnline(0.3);
    // Forgets what the login and his own invitation brought, so that the count below covers only
    // the second invitation.
    first.told.clear();
    teams.Invite(Player(3), 2);
    RunOnline(0.3);
    EXPECT_EQ(first.TimesTold(varno::ProxyModelIndex::TeamPM_teamInvitationResultTrigger), 1);
    EXPECT_EQ(teams.InviterOf(Player(2)), 3);
}

TEST_F(PracticeTeams, TheLeaderHearsWhyNobodyIsSentAwayOutOfHisMatch) {
    Join(2, 1);
    Become(Player(2), varno::fb::PlayerGameStatus::FIGHT);
    teams.SendAway(Player(1), 2);
    EXPECT_EQ(TeamOf(1), "1* 2 ");
    const varno::Row config = varno::StaticDataManager::instance().GetGameConfig();
    EXPECT_EQ(Player(1).result->status.value, config->ErrorMapping()->TeammateBattle());
}

TEST_F(PracticeTeams, WhoHasClosedHisGameIsNotReadyAndSoonMissed) {
    Guest robin(server, 1), wren(server, 2);
    Join(2, 1);
    teams.SetReady(Player(2), true);
    // Cuts the link without leaving the team. After 3 he still counts as ready, after 8 in all he
    // does not but keeps his place, and after 68 he is out, which leaves the leader alone.
    wren.socket = nullptr;
    RunOnline(3, 0.25);
    EXPECT_TRUE(practice::Teams::AllAreReady(Player(1))) << "a moment without his link";
    RunOnline(5, 0.25);
    EXPECT_FALSE(practice::Teams::AllAreReady(Player(1)));
    EXPECT_EQ(TeamOf(1), "1* 2 ");
    RunOnline(60, 0.25);
    EXPECT_EQ(TeamOf(1), "alone");
}

TEST_F(PracticeTeams, QueueAsOneWhenAllAreReadyAndTheLeaderAsks) {
    Join(2, 1);
    // Three requests that must change nothing: the leader asks while 2 is not ready, then 2 asks
    // without being the leader, then the leader asks for a solo match with a team of two.
    practice::Enqueue(server, Player(1), varno::pb::TEAM_4);
    teams.SetReady(Player(2), true);
    practice::Enqueue(server, Player(2), varno::pb::TEAM_4);
    practice::Enqueue(server, Player(1), varno::pb::SOLO);
    EXPECT_TRUE(IsInLobby(Player(1)) && IsInLobby(Player(2)));

    practice::Enqueue(server, Player(1), varno::pb::TEAM_4);
    EXPECT_FALSE(IsInLobby(Player(1)) || IsInLobby(Player(2)));
}

TEST_F(PracticeTeams, GoIntoOneKindOfTitanMatchAndAllOnOneSide) {
    Join(2, 1);
    teams.SetReady(Player(2), true);
    // The terms start with another titan mode than the team asks for, so the check at the end
    // shows that the request has replaced it.
    server.matches.terms.titanMode = varno::pb::TITAN_SOLO;
    practice::Enqueue(server, Player(1), varno::pb::TITAN_TEAM);
    RunOnline(24, 0.25);
    for (const int32_t uid : {1, 2}) {
        const practice::Match* match = server.matches.Of(Player(uid));
        ASSERT_TRUE(match) << uid;
        EXPECT_EQ(match->scene.fightMode, varno::pb::TITAN_STRONGHOLD);
        // 3 - uid is the other of the two: player 1 looks for 2 and player 2 for 1. Each must see
        // his mate on side 0.
        EXPECT_EQ(match->scene.remotePlayers.Get(3 - uid)->myTeamIndex, 0);
    }
    EXPECT_EQ(server.matches.terms.titanMode, varno::pb::TITAN_TEAM);
}

TEST_F(PracticeTeams, APlayerWhoStaysAloneIsInvitedOnce) {
    practice::LearnCompany(server);
    varno::JovLobbyClient::instance().Connect("127.0.0.1", server.Port());
    RunOnline(30, 0.25);
    Account& player = server.AccountOf(*server.Clients().at(0));
    // An inviter of 0 means that no invitation is open. None may come by 30, one must have come by
    // 70, and after the refusal none is open after another 150.
    EXPECT_EQ(teams.InviterOf(player), 0);
    RunOnline(40, 0.25);
    ASSERT_NE(teams.InviterOf(player), 0);

    teams.Answer(player, teams.InviterOf(player), false);
    RunOnline(150, 0.25);
    EXPECT_EQ(teams.InviterOf(player), 0);
}

} // namespace
