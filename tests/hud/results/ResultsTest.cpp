// The result window and what leads to it; the statistics and their lists.
#include "hud/results/BattlePlayerInfoWidgetGroup.h"
#include "hud/results/PlayerStatManager.h"
#include "practice/match/Stage.h"

#include "game/utility/Teams.h"
#include "support/InArena.h"

#include "varno_channels_generated.h"
#include "varno_pb.pb.h"
#include "varno_requests.pb.h"

namespace varno {
namespace {

// Ends matches in several ways and follows what comes after: the result window, the offer of a
// video for more silver and the list of the team. LandWith starts a match of eight under the terms
// it is given; TellResult and TellFinalRank send a result and its amendment for a chosen scene,
// and SetScore changes one player's points, each by writing the referee's data before sending it
// as news. A result counts only if it names the running scene. The last test works on
// PlayerStatManager directly and checks that the window's list follows.
struct Results : InMatch {
    static void LandWith(const std::string& terms, const std::string& way = "into-the-plane") {
        // The terms have to stand before the journey, because that is what starts the match.
        Play("let matches have 0 items \n let matches have 8 players \n" + terms);
        Play("play tests/journeys/steps/" + way + ".play");
        Land();
    }
    static void TellResult(int64_t sceneId) {
        pb::FightResultDTO result;
        result.set_rank(5);
        result.set_cash2(40);
        result.set_killby(pb::KILL_BY_VEHICLE_LEAVE);
        result.set_weaponrid(17001);
        result.set_sceneuuid(sceneId);
        Referee().scene.result = result;
        Referee().news.OfScene(Referee().scene.result);
    }
    static void TellFinalRank(int64_t sceneId, int32_t rank) {
        pb::FightAmendResultDTO amend;
        amend.set_endrank(rank);
        amend.set_amendcash2(7);
        amend.set_sceneuuid(sceneId);
        Referee().scene.resultAmend = amend;
        Referee().news.OfScene(Referee().scene.resultAmend);
    }
    static void SetScore(int32_t uid, int32_t score) {
        Referee().scene.remotePlayers.Get(uid)->score = score;
        Referee().news.OfPlayer(uid);
        Play("wait 0.2");
    }
};

TEST_F(Results, OnlyThisScenesResultCountsAndItsFinalRankWaitsForTheOffer) {
    LandWith("let matches invent 3 players");
    const int64_t id = std::stoll(Referee().scene.sceneUUId);
    // This id differs from the real one only above the low 32 bits, so a comparison cut to 32 bits
    // would take it for this scene's.
    TellResult(id + (int64_t{1} << 32));
    Play("wait 4 \n expect no SettlementPanel \n expect touchable JumpBtn \n expect log \"Failded\"");

    TellFinalRank(id, 2);
    Play("hold w \n wait 1");
    TellResult(id);
    Play("wait 1");
    // The key w is still held, so he would run on if the result did not stop him. The second
    // before this gives him time to come to rest.
    const Vec3 end = Host().cachedTrans()->Position();
    Play("wait 1.5");
    EXPECT_LT(glm::distance(Host().cachedTrans()->Position(), end), 0.1f) << "he runs on behind his result";
    // The 11 is made of the eight players of the match and the three invented ones.
    Play(R"(let go w
            expect no SettlementPanel
            expect no JumpBtn
            wait until "You fell too far" in SettlementPanel
            expect "5" in CurRankText
            expect "11" in MaxRankText
            expect no ComplainBtn)");

    Account().player.Tell(Account().player->advFightRewardCash2);
    // This amendment names another scene, so the silver stays at 40; the one for the right scene
    // then adds its 7 and makes 47.
    TellFinalRank(id + 1, 1);
    Play("wait 0.5 \n expect \"40\" in SilverCountText");
    TellFinalRank(id, 3);
    Play("wait until \"47\" in SilverCountText \n expect \"6\" in CurRankText");
}

TEST_F(Results, WithAMonthCardAVideoAddsToTheSilverOfItsMatch) {
    Account().player->mvpDiscountRemainTime = 1'000'000;
    Account().player.Tell();
    LandWith("");
    const int32_t before = Account().player->cash2;
    Play("kill the player \n wait until BattleRewardPop");
    const int32_t paid = Referee().scene.result->cash2(), offer = Account().player->advFightRewardCash2;
    ASSERT_GT(offer, 0);
    Play("touch AdvBtn \n wait until DoubleRewardPop within 30");
    Play("expect \"" + std::to_string(offer) + "\" in CoinRight \n touch DoubleRewardPop/ConfirmBtn");
    EXPECT_EQ(Account().player->cash2, before + paid + offer);
    // The first number leaves out a third of the pay, rounded down, and includes the offer: 100
    // paid and 20 offered give 100 - 33 + 20 = 87, followed by a part that begins with "(+".
    const std::string seesAll = "expect \"" + std::to_string(paid - paid / 3 + offer) + "(+*\" in SilverCountText";
    Play(seesAll);

    // After starting anew the reward must be shown again with the same sum, and the video must not
    // be offered a second time.
    Play("play tests/journeys/steps/start-anew.play \n wait until touchable DoubleRewardPop/ConfirmBtn within 20");
    Play("touch DoubleRewardPop/ConfirmBtn \n" + seesAll);
    Play("wait 5 \n expect no BattleRewardPop \n touch \"To the lobby\" \n wait until touchable QuadraBtn within 20");

    // The lobby's link is away at the end of the next match, so that the last word was of this one.
    Play(R"(touch SoloBtn
            touch "Start without"
            wait until touchable ParrachuteBtn/Btn within 60
            let the link fall silent
            kill the player
            wait until SettlementPanel within 40
            wait 1
            expect no DoubleRewardPop
            wait until touchable BattleRewardPop/AdvBtn within 30)");
}

TEST_F(Results, TheOfferOfAVideoWaitsWhileHeWatchesHisTeam) {
    Account().player->mvpDiscountRemainTime = 1'000'000;
    Account().player.Tell();
    LandWith("", "into-the-plane-as-squad");
    // Seven seconds of watching bring no offer. It comes once the last mate is dead and the result
    // window is up.
    Play(R"(kill the player
            wait until touchable "Watch the team"
            touch "Watch the team"
            wait 7
            expect no BattleRewardPop
            kill mate 1
            kill mate 2
            kill mate 3
            wait until SettlementPanel
            wait until BattleRewardPop)");
}

using ArenaResults = InArena;

TEST_F(ArenaResults, AVideoIsOfferedOnceTheServerOffersIt) {
    const auto offer = [](int32_t silver) {
        Account().player->advFightRewardCash2 = silver;
        Account().player.Tell();
    };
    Enter();
    Play("let the time left be 1 \n wait 2");
    ASSERT_GT(Account().player->advFightRewardCash2, 0);
    // The offer is taken back before the result window opens, so the window stands for five
    // seconds without one; the 70 told later must still bring it up.
    offer(0);
    Play("wait until TitanSettlementPanel \n wait 5 \n expect no BattleRewardPop");
    offer(70);
    Play("wait until BattleRewardPop");
}

TEST_F(Results, WhoDiesWhileHisLinkIsAwayStillGetsHisResult) {
    LandWith("");
    // The link is cut before the death, so the result has to reach him in spite of that. As the
    // first to die of eight he is ranked eighth.
    Play(R"(cut the link of the match
            kill the player
            wait until "Better luck next time" within 30
            expect "8" in CurRankText
            wait until touchable "To the lobby"
            touch "To the lobby"
            wait until touchable QuadraBtn within 20)");
}

TEST_F(Results, AMateIsInvitedAndReportedOnce) {
    LandWith("", "into-the-plane-as-squad");
    pb::ReportParam report;
    Practice::Server().On(fb::VarnoChannel::E_REPORT,
                          [&](practice::Client&, const std::string& bytes) { report.ParseFromString(bytes); });
    // Each mate has a button for an invitation and one for a report, and using one takes away that
    // button alone, 3 to 2. Eight players make two squads, so the team is second when its last
    // mate falls.
    Play(R"(kill mate 1
            kill mate 2
            kill the player
            wait until 3 times AddFriendBtn
            wait until touchable AddFriendBtn
            touch AddFriendBtn
            touch "OK"
            expect 2 times AddFriendBtn
            touch ReportBtn
            touch "Offensive name"
            touch "Attacking team mates"
            touch ComplainPanel/ConfirmBtn
            expect 2 times ReportBtn
            expect ComplainBtn
            touch "Watch the team"
            kill mate 3
            wait until "Better luck next time"
            expect "2" in CurRankText)");
    // Two reasons were touched, and the report carries both at once as two separate bits.
    EXPECT_EQ(report.reporttype(), 0b10010);
    EXPECT_EQ(report.reporteruid(), Person().Uid());
    EXPECT_TRUE(JovUtility::IsHostTeam(report.bereporteduid()));
    EXPECT_EQ(std::to_string(report.fightuuid()), Referee().scene.sceneUUId);
}

TEST_F(Results, ListsFollowScoresSubstitutesAndLatecomers) {
    LandWith("", "into-the-plane-as-squad");
    Play("kill the player \n wait until SettlementPanel");
    const auto list = engine::Play::Find("MemberList").Get<BattlePlayerInfoWidgetGroup>();
    PlayerStatManager& stats = PlayerStatManager::instance();
    practice::Stage stage(Referee());
    const int32_t host = Host().entityUid, first = stage.Mate(1).Uid(), second = stage.Mate(2).Uid();
    const int32_t enemy = stage.EnemyOf(Person()).Uid();
    const auto rankOf = [&](int32_t uid) { return stats.GetPlayerInfo(uid)->rank.Value(); };

    SetScore(second, 20);
    // The points equal those of second but come later, and the ranks below put the one who had
    // them first in front.
    SetScore(first, 20);
    SetScore(enemy, 5);
    EXPECT_EQ(stats.GetTeamScore(0), 40);
    list->Settlement(INT32_MAX);
    EXPECT_EQ(std::vector({rankOf(second), rankOf(first), rankOf(host)}), std::vector({0, 1, 3}));
    EXPECT_TRUE(stats.GetPlayerInfo(second)->isMvp);

    for (const int32_t uid : {first, enemy}) stats.RemovePlayerInfo(stats.GetPlayerInfo(uid));
    EXPECT_EQ(list->GetScore(), 20);
    // One mate is added twice but may count once, so the list goes from 20 to 40 and not to 60.
    for (const int32_t uid : {first, first, enemy}) stats.AddPlayerInfo(uid);
    // With INT32_MAX the host was ranked last, 3; with INT32_MIN he comes first, ahead of mates
    // who have 20 points each.
    list->Settlement(INT32_MIN);
    EXPECT_EQ(list->GetScore(), 40) << "the latecomer has one row, and the enemy none";
    EXPECT_EQ(std::vector({rankOf(host), rankOf(second), rankOf(first)}), std::vector({0, 1, 2}));

    // The enemy must have no record here, so that the replacement can hand him the one of first,
    // the same object.
    stats.RemovePlayerInfo(stats.GetPlayerInfo(enemy));
    const Shared<BattlePlayerInfo> record = stats.GetPlayerInfo(first);
    stats.ReplacePlayerInfo(first, enemy);
    EXPECT_EQ(stats.GetPlayerInfo(enemy), record);
    EXPECT_EQ(stats.GetTeamScore(0), 20);
    // The record has changed sides with its new owner: team 0 drops from 40 to 20, and the other
    // team counts the enemy's own 5 points.
    EXPECT_EQ(stats.GetTeamScore(record->teamIndex), 5);
    // Now the enemy has a record already, so that of second is dropped instead of handed over, and
    // the 5 points are not counted twice.
    stats.ReplacePlayerInfo(second, enemy);
    EXPECT_FALSE(stats.GetPlayerInfo(second));
    EXPECT_EQ(stats.GetTeamScore(record->teamIndex), 5) << "a substitute has one record";
}

} // namespace
} // namespace varno
