#include "Refereed.h"

#include "practice/match/rules/Damage.h"

namespace {

using namespace practice;

struct InArena : Refereed {
    explicit InArena(pb::FightMode mode = pb::TITAN_TEAM) : Refereed(mode) {}
    TitanScenePM& Scene() { return *account->titanFight; }
    Fighter& Enemy() { return Stage().EnemyOf(Person()); }
};

TEST_F(InArena, TheDeadComeBackWholeAndForAMomentSafe) {
    Fighter& enemy = Enemy();
    enemy.WeaponIn(1)->rest_ammo = 0;
    Stage().Strike(Person(), enemy, true);
    Pass(4.5f);
    EXPECT_FALSE(enemy.IsAlive());
    Pass(1.5f);
    EXPECT_EQ(enemy.State(), fb::PlayerState::PLAYER_ST_STAND);
    EXPECT_EQ(enemy.WeaponIn(1)->rest_ammo, enemy.WeaponIn(1)->ammoPerMag);
    Hurt(*match, enemy, {.damage = 10});
    EXPECT_EQ(enemy.record->hp, enemy.record->maxHp);
    Pass(3);
    Hurt(*match, enemy, {.damage = 10});
    EXPECT_EQ(enemy.record->hp, enemy.record->maxHp - 10);
}

TEST_F(InArena, TheWinningScoreEndsItAndPaysOnce) {
    account->player->mvpDiscountRemainTime = account->player->weeklyEarnCash2 = 0;
    const int32_t silver = account->player->cash2;
    for (int kill = 0; kill < 2; ++kill) Stage().Strike(Person(), Enemy(), true);
    EXPECT_FALSE(match->isDecided);
    Stage().Strike(Stage().Mate(1), Enemy(), true);
    ASSERT_TRUE(match->isDecided);
    EXPECT_TRUE(Scene().titanResult->iswin());
    EXPECT_EQ(Scene().titanResult->endcash2(), 120);
    const int32_t paid = account->player->cash2;
    EXPECT_GE(paid, silver + 120);
    for (int round = 0; round < 7; ++round) Pass(10);
    EXPECT_EQ(account->player->cash2, paid);
}

TEST_F(InArena, AReloadIsPaidFromTheReserveAsFarAsThatGoes) {
    Hold(*match, Person(), 1);
    Slot(1).rest_ammo = 0;
    Slot(1).total_ammo = 4;
    Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
    Pass(5);
    EXPECT_EQ(Slot(1).rest_ammo, 4);
    EXPECT_EQ(Slot(1).total_ammo, 0);
}

struct ForStrongholds : InArena {
    ForStrongholds() : InArena(pb::TITAN_STRONGHOLD) {}
};

TEST_F(ForStrongholds, OneIsTakenByATeamAloneAndLostBeforeItChangesHands) {
    const Ground::Mark& mark = match->ground.strongholds.front();
    const StrongHoldPM& stronghold = *Scene().strongHolds.Get(mark.uid);
    Fighter& enemy = Enemy();
    Person().Put(mark.position, 0);
    Pass(4.5f);
    EXPECT_EQ(stronghold.status, 0);
    EXPECT_EQ(Person().record->score, 5);

    enemy.Put(mark.position, 0);
    Pass(3);
    EXPECT_EQ(stronghold.currentTeamAProgress, 1);
    EXPECT_EQ(Scene().teamAOccupyScore, 8);

    Person().Put(mark.position + Forward * (mark.radius + 1), 0);
    Pass(2);
    EXPECT_EQ(stronghold.status, -1);
    Pass(4);
    EXPECT_EQ(stronghold.status, 1);
}

} // namespace
