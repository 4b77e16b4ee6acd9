/*
 * Plays arena matches in which pilots and titans of two teams fight for points or strongholds. The
 * tests act through the match's own rules by striking, hurting or adding score, let match time go
 * by with Pass, and then read the fighters' records, the scene's result and the account. Several
 * set the countdown to a small value first, so that the match is decided by time within one or two
 * steps.
 */
#include "Refereed.h"

#include "data/StaticDataManager.h"
#include "practice/match/arena/ArenaDrops.h"
#include "practice/match/arena/Scores.h"
#include "practice/match/arena/Substitutes.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/titan/TitanCalls.h"

#include "economy_generated.h"
#include "titan_generated.h"
#include "varno_protocol_generated.h"

namespace {

using namespace practice;

struct InArena : Refereed {
    explicit InArena(pb::FightMode mode = pb::TITAN_TEAM) : Refereed(mode) {}
    TitanScenePM& Scene() { return *match->titanFight; }
    // The enemy is looked up anew at each call, so it may be another one after a death. A test
    // that follows one fighter keeps the reference.
    Fighter& Enemy() { return Stage().EnemyOf(Person()); }
};

TEST_F(InArena, TheDeadComeBackWholeAndForAMomentSafe) {
    Fighter& enemy = Enemy();
    // Emptied beforehand, so that the full magazine after the return shows that he was equipped
    // again.
    enemy.WeaponIn(1)->rest_ammo = 0;
    Stage().Strike(Person(), enemy, true);
    // He is still dead after 4.5 seconds and stands again after 6. The first hit of 10 then costs
    // him nothing; three seconds later the same hit costs the full 10.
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

TEST_F(InArena, EverybodyHasTheHitPointsOfThePeoplesLevelAndHisArmour) {
    const int32_t ofLevel = StaticDataManager::instance().getPlayerLevelInfo(account->player->level)->Hp();
    EXPECT_EQ(Enemy().record->hp, ofLevel);
    EXPECT_GT(Person().record->hp, ofLevel);
}

TEST_F(InArena, ASkillThatWorksByItselfOutlastsADeath) {
    // The first round looks at the skill shortly after the start and ends with his death. The
    // second waits 6 seconds, long enough for him to be back, and finds it still working.
    for (const float seconds : {0.1f, 6.0f}) {
        Pass(seconds);
        ASSERT_TRUE(Person().IsAlive());
        EXPECT_LT(Person().record->footstep_VolumeModifier, 1);
        Stage().Strike(Enemy(), Person(), true);
    }
    EXPECT_EQ(Enemy().record->footstep_VolumeModifier, 1);
}

TEST_F(InArena, TheWinningScoreEndsItAndPaysOnce) {
    // Both counters start from zero, so the sums below don't depend on what the sample account
    // holds.
    account->player->mvpDiscountRemainTime = account->player->weeklyEarnCash2 = 0;
    const int32_t silver = account->player->cash2;
    // Two kills are not enough. The third comes from a mate, so it is the points of the team that
    // decide.
    for (int kill = 0; kill < 2; ++kill) Stage().Strike(Person(), Enemy(), true);
    EXPECT_FALSE(match->isDecided);
    Stage().Strike(Stage().Mate(1), Enemy(), true);
    ASSERT_TRUE(match->isDecided);
    EXPECT_TRUE(Scene().titanResult->iswin());
    EXPECT_EQ(Scene().titanResult->endcash2(), 120);
    const int32_t paid = account->player->cash2;
    // The account may get more than the 120 of the result, hence at least. The 70 seconds after it
    // must not pay again.
    EXPECT_GE(paid, silver + 120);
    for (int round = 0; round < 7; ++round) Pass(10);
    EXPECT_EQ(account->player->cash2, paid);
}

TEST_F(InArena, ATieGoesToWhoGotThereFirst) {
    // Both sides have one point when the time runs out, but the enemy had his first, so the person
    // loses.
    match->The<Scores>().Add(Enemy(), 1);
    match->The<Scores>().Add(Person(), 1);
    Scene().fightCountdown = 1;
    Pass(2);
    ASSERT_TRUE(match->isDecided);
    EXPECT_FALSE(Scene().titanResult->iswin());
}

TEST_F(InArena, AReloadIsPaidFromTheReserveAsFarAsThatGoes) {
    Hold(*match, Person(), 1);
    Slot(1).rest_ammo = 0;
    // An empty magazine takes all 4 rounds of the reserve, though it has room for more, and the
    // reserve ends at 0 rather than below.
    Slot(1).total_ammo = 4;
    Send(Type::RELOAD_WEAPON, fb::CreateCMD_RELOAD_WEAPON_Data, 1);
    Pass(5);
    EXPECT_EQ(Slot(1).rest_ammo, 4);
    EXPECT_EQ(Slot(1).total_ammo, 0);
}

TEST_F(InArena, TheChipsOfTheActivePageChangeHisTitanEachAtItsLevel) {
    const Titan& titan = match->The<Titans>().all.At(Person().record->spawnTitan->uid);
    const Titan::Weapon& gun = titan.weapons.front();
    // The chips add a tenth of the base, rounded down, and 7 more: a base of 1005 would get 107.
    // He starts with that bonus already in his hit points.
    EXPECT_EQ(titan.record->maxHpAdd, titan.record->max_hp / 10 + 7);
    EXPECT_EQ(titan.record->hp, titan.record->max_hp + titan.record->maxHpAdd);
    EXPECT_FLOAT_EQ(titan.record->moveVelocityModify, 1.2f);
    EXPECT_FLOAT_EQ(titan.DamageOf(gun), 1.1f * static_cast<float>(gun.level->Damage()));
    EXPECT_FLOAT_EQ(gun.record->reloadTime, 0.75f * gun.level->ReloadTime());
    EXPECT_EQ(gun.record->curAmmo, gun.level->AmmoPerMag() + 2);
    // The enemy's titan has no such bonus, so the chips work for their owner alone.
    EXPECT_EQ(match->The<Titans>().all.At(Enemy().record->spawnTitan->uid).record->maxHpAdd, 0);
}

TEST_F(InArena, WhoStandsByIsNotPaid) {
    Scene().fightCountdown = 200;
    const int32_t silver = account->player->cash2;
    // 21 rounds of 10 seconds make 210, just past the countdown of 200.
    for (int round = 0; round < 21; ++round) Pass(10);
    ASSERT_TRUE(match->isDecided);
    EXPECT_TRUE(Scene().titanResult->isshitman());
    EXPECT_FALSE(Scene().titanResult->iswin());
    EXPECT_EQ(account->player->cash2, silver);
}

TEST_F(InArena, ASubstituteHasLessTimeAndMorePay) {
    account->player->mvpDiscountRemainTime = account->player->weeklyEarnCash2 = 0;
    match->The<Substitutes>().LetPersonComeLate();
    EXPECT_EQ(Scene().fightCountdown, 40);
    match->The<Scores>().Add(Person(), 3);
    // Three points decide the match at once, without a Pass in between. The late arrival adds a
    // quarter to the 120, listed as the last detail of the reward.
    EXPECT_EQ(Scene().titanResult->endcash2(), 120 + 30);
    EXPECT_EQ(Scene().titanResult->rewarddetail().rbegin()->detailtype(), pb::TFX_FightRewardType_SUBSTITUTE);
    EXPECT_FALSE(account->pilot->newPlayer2thTitanFightTrigger);
}

TEST_F(InArena, ACrateIsHisWhoStandsByItOnceItHasLanded) {
    const Vec3 place = match->ground.strongholds.front().position;
    match->The<ArenaDrops>().Drop({place.x, place.z}, 3);
    Person().Put(place, 0);
    // The crate takes 3 seconds to land. At 2.5 it is already in the scene but can't be taken, at
    // 3.5 it is gone and has given its energy.
    Pass(2.5f);
    const int32_t energy = Person().record->titanEnergy;
    EXPECT_EQ(match->scene.spawnParcels.Count(), 1u);
    Pass(1);
    EXPECT_EQ(match->scene.spawnParcels.Count(), 0u);
    EXPECT_GE(Person().record->titanEnergy, energy + 100);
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
    // Status 0 stands for his team, 1 for the enemy's and -1 for nobody.
    EXPECT_EQ(stronghold.status, 0);
    EXPECT_EQ(Person().record->score, 5);

    enemy.Put(mark.position, 0);
    Pass(3);
    // With both teams inside, the progress stays whole and the stronghold is not lost.
    EXPECT_EQ(stronghold.currentTeamAProgress, 1);
    EXPECT_EQ(Scene().teamAOccupyScore, 8);

    // One unit beyond the radius puts him outside. The enemy, now alone, needs 2 seconds to make
    // it nobody's and up to 4 more to own it.
    Person().Put(mark.position + Forward * (mark.radius + 1), 0);
    Pass(2);
    EXPECT_EQ(stronghold.status, -1);
    Pass(4);
    EXPECT_EQ(stronghold.status, 1);
}

TEST_F(ForStrongholds, HisCareerGetsAllThatHeHasDoneAndItAddsUp) {
    account->player->titanStat = pb::TitanStatDTO();
    for (int kill = 0; kill < 2; ++kill) Stage().Strike(Person(), Enemy(), true);
    Stage().Strike(Enemy(), Person(), true);
    // Time to come back to life. His death has broken the series, so the best one stays at 2
    // although he kills three in all.
    Pass(6);
    Stage().Strike(Person(), Enemy(), true);

    Fighter& driver = Enemy();
    match->The<TitanCalls>().GiveEnergy(driver, INT32_MAX);
    match->The<TitanCalls>().Summon(driver, driver.Position(), driver.motion.quat);
    Pass(9);
    constexpr int32_t head = 0;
    Hurt(*match, driver, {.damage = 1e5, .attacker = &Person(), .bodyPart = head});
    match->The<Scores>().Add(Person(), 7);
    Scene().fightCountdown = 1;
    Pass(2);

    const pb::TitanStatDTO& career = *account->player->titanStat;
    // Three pilots, one titan worth 5 and the 7 points added by hand give the total of 15.
    EXPECT_EQ(career.pilotkillscore(), 3);
    EXPECT_EQ(career.titankillscore(), 5);
    EXPECT_EQ(career.strongholdscore(), 7);
    EXPECT_EQ(career.totalscore(), 15);
    EXPECT_EQ(career.topkeepkill(), 2);
    EXPECT_GT(career.weaknessdamage(), 1000);
    EXPECT_EQ(career.pilotkillerrank(), 1);
    EXPECT_EQ(career.kdrank(), 1);
}

} // namespace
