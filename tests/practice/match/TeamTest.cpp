// Knock-down and first aid, signals, ranks and pay.
#include "Refereed.h"

#include "practice/match/rules/bots/Bots.h"
#include "practice/match/rules/ending/Rewards.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/rules/fighting/KnockDowns.h"

namespace {

using namespace varno;
using practice::Fighter;

// Three squads.
struct PracticeSquad : Refereed {
    // The base puts only the person in play, so the status is set for all twelve here. Mate 1 is
    // brought near enough to help, the other two far enough away not to interfere.
    PracticeSquad() : Refereed(pb::TEAM_4) {
        for (auto& [uid, fighter] : match->fighters) fighter.record->gameStatus = 1;
        for (const int32_t number : {1, 2, 3}) Stage().Bring(Mate(number), number == 1 ? 2 : 500);
    }
    Fighter& Mate(int32_t number) { return Stage().Mate(number); }
    // The last argument decides the outcome: false knocks the victim down, true in Finish kills
    // him outright.
    void Beat(Fighter& victim) { Stage().Strike(Stage().EnemyOf(victim), victim, false); }
    void Finish(Fighter& victim) { Stage().Strike(Stage().EnemyOf(victim), victim, true); }
    void Aid(int32_t uid) { Send(Type::FIRST_AID, fb::CreateCMD_FIRST_AID_Data, uid); }
    int32_t Silver() { return account->player->cash2 - silverBefore; }

    // Initialised after the base has made the account and before any test body runs, so Silver
    // counts only what the match has paid.
    const int32_t silverBefore = account->player->cash2;
};

TEST_F(PracticeSquad, FirstAidTakesItsTimeAndAHelperWhoStays) {
    // Each interruption comes 2 seconds into an aid that takes 4. The 5 seconds that follow would
    // be enough to complete it, so a mate who is still down proves that it stopped.
    const std::pair<const char*, std::function<void()>> interruptions[] = {
        {"cancelled", [&] { Send(Type::FIRST_AID_CANCEL); }},
        {"walked off", [&] { Person().Put(Person().Position() - Forward * 10.0f, 0); }},
    };
    Beat(Mate(1));
    for (const auto& [name, interrupt] : interruptions) {
        Aid(Mate(1).Uid());
        Pass(2);
        interrupt();
        Pass(5);
        EXPECT_TRUE(Mate(1).IsKnockedDown()) << name;
    }
    // The person still stands 10 units off after the last interruption, beyond the rescue distance
    // of 2.
    Aid(Mate(1).Uid());
    Pass(5);
    EXPECT_TRUE(Mate(1).IsKnockedDown()) << "from too far";

    Person().Put(Mate(1).Position(), 0);
    Aid(Mate(1).Uid());
    const int32_t health = Mate(1).record->hp;
    // The aid takes 4 seconds: at 3.5 it is still running, at 4.5 it is done.
    Pass(3.5f);
    EXPECT_EQ(Mate(1).record->hp, health) << "who is helped does not bleed";
    Pass(1);
    EXPECT_TRUE(Mate(1).CanAct());
    EXPECT_TRUE(account->fightPlayer->firstAid_ACK);
}

TEST_F(PracticeSquad, WhoComesSecondIsToldNoAndTheFirstOnesHelpGoesOn) {
    Stage().Bring(Mate(2), 2);
    Beat(Mate(1));
    match->The<practice::KnockDowns>().BeginAid(Mate(2), Mate(1).Uid());
    Pass(3);
    // The refused request comes at 3 seconds. Had it restarted the aid, the mate would be down
    // until 7; he is up at 4.5, so the first helper's time was kept.
    Aid(Mate(1).Uid());
    EXPECT_EQ(account->result->status, 2004);
    Pass(0.5f);
    EXPECT_TRUE(Mate(1).IsKnockedDown());
    Pass(1);
    EXPECT_TRUE(Mate(1).CanAct());
}

TEST_F(PracticeSquad, NobodyHelpsAnEnemyHimselfOrAStranger) {
    Fighter& enemy = Stage().Summon(Role::Dummy, 1);
    Stage().Strike(Person(), enemy, false);
    // Mate 1 is the only one close by. With him dead, nobody else can raise the person and spoil
    // the last check.
    Finish(Mate(1));
    Aid(enemy.Uid());
    Aid(-7);
    Pass(5);
    Beat(Person());
    Aid(Person().Uid());
    Pass(5);
    EXPECT_TRUE(enemy.IsKnockedDown());
    EXPECT_TRUE(Person().IsKnockedDown());
}

TEST_F(PracticeSquad, AMateComesToHelpAndTheNextTimeHeBleedsFaster) {
    Give(rifle);
    // Far enough that he must walk before he can help.
    Stage().Bring(Mate(1), 15);
    Beat(Person());
    // Waits up to 5 seconds in tenths, so that the next check falls shortly after the aid begins,
    // whenever that is.
    for (int32_t i = 0; i < 50 && !account->fightPlayer->startFirstAid; ++i) Pass(0.1f);
    Pass(1.1f);
    EXPECT_EQ(Mate(1).record->clientAction, static_cast<int32_t>(fb::ClientAction::CLIENT_ACTION_USE));
    Pass(8);
    EXPECT_TRUE(account->fightPlayer->startFirstAid);
    EXPECT_TRUE(Person().CanAct());
    EXPECT_EQ(Mate(1).record->clientAction, static_cast<int32_t>(fb::ClientAction::CLIENT_ACTION_FINISH_USE));

    // With the near mate dead, the second knock-down is left to run its course.
    Finish(Mate(1));
    Fighter& killer = Stage().EnemyOf(Person());
    const int32_t kills = killer.record->killCount;
    Beat(Person());
    // He is still down after 8 seconds and dead by 11. The config takes 10 at a time for the
    // second knock-down against 1 for the first. The kill goes to whoever knocked him down, though
    // the cause is recorded as dying.
    Pass(8);
    EXPECT_TRUE(Person().IsKnockedDown());
    Pass(3);
    EXPECT_EQ(match->scene.result->killby(), pb::KILL_BY_DYING);
    EXPECT_EQ(match->scene.result->whokillyou(), killer.Uid());
    EXPECT_EQ(killer.record->killCount, kills + 1);
}

TEST_F(PracticeSquad, AMateComesInByTheDoorAndHelpsNobodyThroughAWall) {
    const practice::Ground& ground = match->ground;
    const Vec3 loot = ground.indoorLoot.front().position;
    Vec3 inside(0), outside(0);
    // Looks in steps of 10 degrees for a direction where a wall, and not an opening, parts the two
    // points. Each try walks from the loot in tenths until it leaves the house, then takes a point
    // one unit back and one half a unit further on. Both start equal, so that the first try is
    // made.
    for (float yaw = 0; yaw < 360 && !ground.IsWallBetween(inside, outside); yaw += 10) {
        const Vec3 way = FromEuler(0, yaw, 0) * Forward;
        Vec3 wall = loot;
        while (ground.HouseAt({wall.x, wall.z})) wall += way * 0.1f;
        inside = wall - way;
        outside = wall + way * 0.5f;
    }
    Person().Put(inside, 0);
    Stage().Bring(Mate(1), 0);
    Mate(1).Put(outside, 0);
    Beat(Person());
    for (int32_t i = 0; i < 80 && !account->fightPlayer->startFirstAid; ++i) Pass(0.1f);
    // The aid has begun by now, so the mate must have reached the person's side of the wall first.
    EXPECT_FALSE(ground.IsWallBetween(Mate(1).Position(), inside));
    Pass(5);
    EXPECT_TRUE(Person().CanAct());
}

TEST_F(PracticeSquad, TheLastOnHisFeetTakesTheOthersWithHim) {
    // Those who are knocked down still count as remaining, hence 12. When the fourth falls nobody
    // is left to raise them, and all four go at once: 12 - 4 = 8. Two squads are left, which makes
    // this one third.
    for (Fighter* each : {&Person(), &Mate(1), &Mate(2)}) Beat(*each);
    EXPECT_EQ(match->scene.remainPlayer, 12);
    Beat(Mate(3));
    EXPECT_EQ(match->scene.remainPlayer, 8);
    EXPECT_EQ(match->scene.result->rank(), 3);
    EXPECT_EQ(match->scene.resultAmend->endrank(), 3);
    EXPECT_EQ(Silver(), 50) << "a rank beyond the table is its last";
}

TEST_F(PracticeSquad, MatesWhoWinWithoutHimEarnHimTheDifference) {
    const int32_t wins = account->player->team4Stat->wincount();
    Stage().Strike(Person(), Stage().EnemyOf(Person()), true);
    Finish(Person());
    // 50 for the rank and 10 for the kill. The final rank stays 0 while his mates play on.
    EXPECT_EQ(Silver(), 60);
    EXPECT_EQ(match->scene.resultAmend->endrank(), 0);

    while (!match->isDecided) Stage().Strike(Mate(1), Stage().EnemyOf(Mate(1)), true);
    EXPECT_EQ(match->scene.resultAmend->endrank(), 1);
    // The win is worth 200 and 50 was already paid, so 150 is added and the total is 60 + 150 =
    // 210. Experience goes the same way: 30 - 10 = 20.
    EXPECT_EQ(match->scene.resultAmend->amendcash2(), 150);
    EXPECT_EQ(match->scene.resultAmend->amendexp(), 20);
    EXPECT_EQ(Silver(), 210);
    // Leaving after the decision must not record the match a second time.
    match->abandoned(*match->people.front());
    EXPECT_EQ(account->player->team4Stat->wincount(), wins + 1) << "it is recorded once, and as a win";
    Hurt(*match, Mate(1), {.damage = 500});
    EXPECT_TRUE(Mate(1).CanAct()) << "the winners are safe";
}

TEST_F(PracticeSquad, AfterHisDeathTheLotEndsTheMatch) {
    match->The<practice::Bots>().peace = false;
    Finish(Person());
    // One minute in all. A final rank of at least 1 shows that the match was decided without him.
    for (int32_t round = 0; round < 6; ++round) Pass(10);
    EXPECT_GE(match->scene.resultAmend->endrank(), 1);
}

TEST_F(PracticeSquad, AMonthCardAddsToThePayAndToTheWeeksLimit) {
    // The card adds half to the pay and a tenth to the limit: 200 becomes 300, and 1000 becomes
    // 1100. With 950 already earned that leaves 50 without the card and 150 with it.
    const struct {
        bool hasCard;
        int32_t earned, paid;
        bool isLimited;
    } cases[] = {{false, 0, 200, false},
                 {true, 0, 300, false},
                 {false, 950, 50, true},
                 {true, 950, 150, true},
                 {false, 1100, 0, true}};
    for (const auto& each : cases) {
        account->player->mvpDiscountRemainTime = each.hasCard ? 1'000'000 : 0;
        account->player->weeklyEarnCash2 = each.earned;
        const practice::Reward paid = practice::Reward{.silver = 200}.PayTo(*account);
        // The difference of the pointers is the number of the case. It needs the loop variable to
        // be a reference into the array.
        EXPECT_EQ(paid.silver, each.paid) << &each - cases;
        EXPECT_EQ(paid.isLimited, each.isLimited) << &each - cases;
    }
}

TEST_F(PracticeSquad, HatAndBackpackGiveWhatTheyPromise) {
    EXPECT_EQ(Person().backpack->maxLoad, 105);
    account->player->hatLevel = 1;
    account->player->bestHat = 39003;
    const practice::Reward earned = practice::Reward::For(*account, pb::TEAM_4, 1, 0);
    EXPECT_EQ(earned.silver, 200 + 2 + 5);
    EXPECT_EQ(earned.exp, 30 + 2);
    // The limit is raised to 1000 + 50 + 200 = 1250 here. The first payment of 207 fits and brings
    // the week to 1207; the second gets only the 43 that remain and is marked as limited.
    account->player->weeklyEarnCash2 = 1000;
    EXPECT_EQ(earned.PayTo(*account).silver, earned.silver);
    EXPECT_TRUE(earned.PayTo(*account).isLimited);
    EXPECT_EQ(account->player->weeklyEarnCash2, 1000 + 50 + 200);
}

TEST_F(PracticeSquad, OnlyMarksThatMakeSenseArePassedOn) {
    Send(Type::MARK, fb::CreateCMD_MARK_Data, 0.25f, 0.5f, 90, 3);
    Send(Type::MARK, fb::CreateCMD_MARK_Data, NAN, 0.5f, 0, 0);
    Send(Type::MARK, fb::CreateCMD_MARK_Data, 0.5f, 0.5f, 0, 99);
    // The marks with NAN and with type 99 came later, so finding the first one's values shows that
    // neither replaced it.
    EXPECT_EQ(match->scene.mark->playeruid(), Person().Uid());
    EXPECT_EQ(match->scene.mark->x(), 0.25f);
    EXPECT_EQ(match->scene.mark->dir(), 90);
    EXPECT_EQ(match->scene.mark->marktype(), 3);
}

} // namespace
