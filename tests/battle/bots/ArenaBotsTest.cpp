// The bots of a titan match.
#include "practice/match/arena/ArenaBots.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/bots/BaseScript.h"
#include "battle/bots/TargetScript.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "engine/physics/Physics.h"
#include "practice/match/Stage.h"
#include "practice/match/arena/Arena.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/titan/TitanCalls.h"
#include "support/InArena.h"

#include "titan_generated.h"

#include <fmt/core.h>

#include <set>

namespace {

using namespace varno;

using BotsInArena = InArena;

// The strongholds need not be held at the same moment: each counts once it has been seen taken.
// The loop ends early when that and both scores are reached, and gives up after 180 seconds.
TEST_F(BotsInArena, TakeAllStrongholdsAndBothSidesScore) {
    Enter("for strongholds");
    Play("let the bots hunt");
    const TitanScenePM& scene = Referee().The<practice::Arena>().scene;
    std::set<int32_t> taken;
    const auto isDone = [&] { return taken.size() == 3 && scene.teamAOccupyScore > 0 && scene.teamBOccupyScore > 0; };
    for (int32_t second = 0; second < 180 && !isDone(); ++second) {
        Play("wait 1");
        for (const auto& [uid, stronghold] : scene.strongHolds) {
            // A set, so a stronghold that changes hands again is not counted twice.
            if (stronghold->status >= 0) taken.insert(uid);
        }
    }
    EXPECT_TRUE(isDone());
}

TEST_F(BotsInArena, TurnTheGunOnAPilotAndAChargedShotOnATitan) {
    Enter("of teams");
    practice::Titans& titans = Referee().The<practice::Titans>();
    practice::Fighter& person = Person();
    // Enough for the player to outlive the bot's fire for the whole test.
    person.record->hp = person.record->maxHp = 100'000;
    // Finds a pilot's titan by the uid in his record, whether or not he sits in it.
    const auto titanOf = [&](practice::Fighter& pilot) -> auto& {
        return titans.all.At(pilot.record->spawnTitan->uid);
    };
    // The dummy is used if no enemy is found below; otherwise the last enemy whose titan has a
    // charging weapon at the end of its list takes its place.
    practice::Fighter* bot = &practice::Stage(Referee()).Summon(practice::Stage::Role::Dummy, 14);
    for (practice::Fighter* other : Referee().The<practice::Arena>().Pilots()) {
        if (other->IsEnemyOf(person) && titanOf(*other).weapons.back().row->WeaponCharge()) bot = other;
    }
    // The offset is turned by the player's yaw, which puts the bot 14 ahead and 3 to the side, and
    // the extra 180 degrees make him look back at the player.
    bot->Put(person.Position() + FromEuler(0, person.Yaw(), 0) * Vec3(3, 0, 14), person.Yaw() + 180);
    Play("wait 1");
    auto& calls = Referee().The<practice::TitanCalls>();
    // With full energy he need not earn his titan first. It is given before he is woken.
    calls.GiveEnergy(*bot, INT32_MAX);
    Referee().The<practice::ArenaBots>().Wake(*bot);
    // In this time he has to call the titan, climb in and fire. The player is still on foot, so
    // weapon 0 is the right one.
    Play("wait 16");
    const practice::Titan& his = titanOf(*bot);
    ASSERT_TRUE(his.pilot);
    EXPECT_EQ(his.record->activeWeapon, 0);
    EXPECT_TRUE(his.weapons[0].firedAt);

    Play("put the player into a titan");
    bool hasCharged = false;
    // Charging is a passing state, so it is looked for every quarter of a second, for 15 seconds
    // at most, and remembered once seen.
    for (int32_t i = 0; i < 60 && !his.weapons[1].firedAt; ++i) {
        Play("wait 0.25");
        hasCharged |= EntityOf(his.Uid()).WeaponModule().GetWeapon(1)->IsWeaponCharging();
    }
    EXPECT_TRUE(hasCharged);
    EXPECT_TRUE(his.weapons[1].firedAt);
}

TEST_F(BotsInArena, HurtATitanWithTheBeamAndInABowWithTheLobber) {
    Enter("of teams");
    Play("put the player into a titan \n wait 4");
    // The player's titan has to survive both weapons, which are tried one after the other.
    HisTitan().record->hp = 100'000;
    practice::Titans& titans = Referee().The<practice::Titans>();
    // From so far off a shell that flew straight would fall short.
    const Vec3 here = Person().Position();
    Vec3 there(0);
    // Tries 36 directions for a place 54 away. It needs room for a sphere of 3 and a free line
    // back towards the player; the ray stops after 46, 8 short of him, so that his own titan does
    // not count as an obstacle.
    for (float yaw = 0; yaw < 360 && there == Vec3(0); yaw += 10) {
        const Vec3 way = FromEuler(0, yaw, 0) * Forward, end = here + way * 54.0f + Up * 4.0f;
        if (Physics::FindInSphere(end, 3).empty() && !Physics::CastRay(end, -way, 46)) there = end - Up * 4.0f;
    }
    // The zero vector stands for no place found.
    ASSERT_NE(there, Vec3(0));

    constexpr int32_t beam = 72007, lobber = 72006;
    for (const auto& [weapon, sound] : {std::pair(beam, "beam"), std::pair(lobber, "mortar_shot")}) {
        practice::Fighter* bot = nullptr;
        for (practice::Fighter* pilot : Referee().The<practice::Arena>().Pilots()) {
            const practice::Titan& his = titans.all.At(pilot->record->spawnTitan->uid);
            const auto isWanted = [rid = weapon](const auto& carried) { return carried.row->Rid() == rid; };
            // Looks for an enemy whose titan carries the weapon of this round.
            if (pilot->IsEnemyOf(Person()) && std::ranges::any_of(his.weapons, isWanted)) bot = pilot;
        }
        ASSERT_TRUE(bot) << weapon;
        bot->Put(there, 0);
        auto& calls = Referee().The<practice::TitanCalls>();
        calls.GiveEnergy(*bot, INT32_MAX);
        // The titan is called to the same clear place where its pilot stands.
        calls.Summon(*bot, there, 0);
        Referee().The<practice::ArenaBots>().Wake(*bot);
        practice::Titan& his = *titans.DrivenBy(*bot);

        // For a pilot he would draw the other weapon.
        for (const Ref<TargetScript>& target : std::vector(TargetScript::All())) {
            if (target->IsHuman()) target->DisableTarget();
        }
        BaseScript& mind = *EntityOf(his.Uid()).playerController()->Object().Get<BaseScript>();
        Play("wait 4");
        // Once he has had time to begin, he is held where he is, so the hits have to come from
        // this distance.
        mind.runSpeed = mind.dodgeSpeed = 0;
        Play("wait 12");
        Play(fmt::format("expect heard \"Battle/{}\"", sound));
        // Damage by his other weapon would prove nothing, so the one in hand is checked too.
        EXPECT_EQ(his.WeaponIn(his.record->activeWeapon)->row->Rid(), weapon);
        EXPECT_GT(bot->damageDealt, 200) << weapon;
        // The next bot is put on the same place, so this one has to go first.
        practice::Kill(Referee(), *bot, {});
    }
}

} // namespace
