// The bots that the server hands over to this client.
#include "practice/match/rules/bots/Bots.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/bots/BaseScript.h"
#include "battle/bots/PatrolRoute.h"
#include "battle/bots/TargetScript.h"
#include "battle/spare/SquadMemberSetter.h"
#include "core/events/EventManager.h"
#include "engine/physics/Physics.h"
#include "practice/match/Stage.h"
#include "practice/match/rules/fighting/Damage.h"
#include "support/InMatch.h"

#include "varno_pb.pb.h"
#include "varno_protocol_generated.h"

#include <fmt/core.h>

namespace {

using namespace varno;
using practice::Fighter;

// Each test starts with the player on the ground and with plenty of health. A Fighter is the bot
// as the referee knows him; BodyOf and MindOf lead from his uid to the entity that this client
// moves.
struct Bots : InMatch {
    void SetUp() override {
        InMatch::SetUp();
        // These settings come before the plane, while the match is still to be played.
        Play("let matches have 6 players \n let matches have 0 items");
        BoardThePlane();
        Land();
        // The bots really shoot, and the player must not die of it while his wounds are counted.
        Person().record->hp = Person().record->maxHp = plenty;
    }

    static Fighter& Summon(practice::Stage::Role role, float metres) {
        return practice::Stage(Referee()).Summon(role, metres);
    }
    static Fighter& Bot(float metres) { return Summon(practice::Stage::Role::Bot, metres); }
    // The client must already know the bot, as the result is used without a check; tests that ask
    // for it wait a little after the summons.
    static JovEntityWrapper& BodyOf(const Fighter& bot) { return *Players().GetPlayer(bot.Uid())->entityWrapper(); }
    static BaseScript& MindOf(const Fighter& bot) { return *BodyOf(bot).Object().Get<BaseScript>(); }
    static float Between(const Fighter& one, const Fighter& other) {
        return glm::distance(one.Position(), other.Position());
    }
    static void WaitForTheDeathOf(const Fighter& fighter) {
        // Looks once a second and gives up after a minute, so a bot that does not shoot fails the
        // test instead of hanging it.
        for (int32_t i = 0; i < 60 && fighter.IsAlive(); ++i) Play("wait 1");
        EXPECT_FALSE(fighter.IsAlive());
    }
    static int32_t WoundsIn(int32_t seconds) {
        const int32_t before = Person().record->hp;
        Play(fmt::format("wait {}", seconds));
        // Health lost in that time: 0 when nobody hit him.
        return before - Person().record->hp;
    }

    static constexpr int32_t plenty = 10'000;
};

TEST_F(Bots, ComeNearStrafeAndFireOnBeyondOneMagazine) {
    Fighter& bot = Bot(80);
    Play("wait 22");
    EXPECT_LT(Between(bot, Person()), 35);
    float way = 0;
    int32_t refills = 0;
    for (int32_t i = 0; i < 25; ++i) {
        const Vec3 before = bot.Position();
        const int32_t rounds = bot.WeaponInHand()->rest_ammo;
        Play("wait 1");
        // The path is added up second by second, so steps to and fro count although they lead
        // nowhere.
        way += glm::distance(before, bot.Position());
        // Firing only lowers the number of rounds, so a rise since the last look means a new
        // magazine.
        refills += bot.WeaponInHand()->rest_ammo > rounds;
    }
    EXPECT_GT(way, 15);
    EXPECT_GT(refills, 0);
    EXPECT_GT(WoundsIn(12), 0);
}

TEST_F(Bots, GoForTheNearestEnemyAndNeverForAMate) {
    Fighter& bot = Bot(30);
    // On one line from the player, the dummy at 22 is 8 away from the bot at 30, much nearer than
    // the player himself.
    Fighter& dummy = Summon(practice::Stage::Role::Dummy, 22);
    Play("wait 3");
    EXPECT_EQ(MindOf(bot).Enemy()->targetObject->MasterID(), dummy.Uid());
    WaitForTheDeathOf(dummy);
    Play("wait 2");
    EXPECT_EQ(MindOf(bot).Enemy()->targetObject->MasterID(), Person().Uid());

    // The player becomes a mate. The second that follows lets the bot notice it before wounds are
    // counted.
    BodyOf(bot).Object().Get<TargetScript>()->SetNewTeam(Person().record->myTeamIndex);
    Play("wait 1");
    EXPECT_EQ(WoundsIn(5), 0);
}

TEST_F(Bots, AimAtTheChestOfWhoeverSitsInACar) {
    Play("let vehicle 17001 stand 2 ahead \n wait 1 \n strike f \n wait until the player has seat 0 \n wait 1");
    const Vec3 chest = BodyOf(Person()).Object().Get<TargetScript>()->AimPoint();
    for (const Vec3& side : {Forward, Right, -Forward, -Right}) {
        // The ray starts 5 outside and runs 10, right through the aim point. All hits are gathered
        // because the car may be met first; what counts is that the chest is on the line and the
        // head is not.
        const std::vector<Hit> hits = Physics::CastRayAll(chest + side * 5.0f, -side, 10);
        const auto meets = [&](std::string_view part) {
            return std::ranges::any_of(hits, [&](const Hit& hit) { return hit.collider->Object().Name() == part; });
        };
        EXPECT_TRUE(meets("Chest"));
        EXPECT_FALSE(meets("Head"));
    }
}

TEST_F(Bots, OpenTheDoorOfAHouseInWhichAnEnemyHides) {
    const practice::Ground& ground = Referee().ground;
    const Vec3 crossroads = ground.places.at(0).position;
    // A metre of height weighs as much as 100 metres of way, so a spot on an upper floor loses
    // against one at the level of the crossroads even if it is nearer.
    const auto groundFloor = std::ranges::min(ground.indoorLoot, {}, [&](const auto& spot) {
        return glm::distance(spot.position, crossroads) + 100 * std::abs(spot.position.y - crossroads.y);
    });
    Host().playerController()->SetFootPosition(crossroads + Vec3(0, 1, -70));
    // With the player out of the way and no target, the hider is the enemy to go for.
    Host().playerController()->EnableAITarget(false);
    Fighter& hider = Summon(practice::Stage::Role::Dummy, 5);
    Fighter& bot = Bot(6);
    hider.Put(groundFloor.position, 0);
    Referee().SetState(hider, fb::PlayerState::PLAYER_ST_GROVEL); // below the windows
    bot.Put(crossroads, 0);
    WaitForTheDeathOf(hider);
    // The death alone does not show which way the bot took, so the doors in the scene are counted
    // too.
    EXPECT_GT(Referee().scene.doors.Count(), 0u);
}

TEST_F(Bots, MakeForTheSafeZoneWithNobodyInSight) {
    Fighter& bot = Bot(150);
    // Twenty times the way from player to bot puts the middle about 3000 beyond the bot. Going
    // there takes him away from the player, and the distance grows from 150; hunting him would
    // make it shrink.
    const Vec3 middle = bot.Position() + (bot.Position() - Person().Position()) * 20.0f;
    pb::SafeZoneStepDTO zone;
    zone.set_safezonestep(1);
    zone.set_safezonecenterx(middle.x);
    // The zone lies in the plane of the ground, so its y is the world's z.
    zone.set_safezonecentery(middle.z);
    Referee().zones->safeZoneStep = zone;
    // The step is set first and then passed on as news.
    Referee().news.Of(Referee().zones);
    Play("wait 10");
    EXPECT_GT(Between(bot, Person()), 170);
}

TEST_F(Bots, SwimOverTheRiverIntoTheSafeZone) {
    const practice::Ground& ground = Referee().ground;
    // A point on the line z = 850, at the height where one can stand or float.
    const auto on = [&](float x) { return Vec3(x, ground.FootingAt(x, 850), 850); };
    Host().playerController()->SetFootPosition(on(1500));
    Play("wait 1");
    // He begins as a dummy and is handed over only when he is already in the water.
    Fighter& bot = Summon(practice::Stage::Role::Dummy, 10);
    bot.Put(on(1670), 0);
    ASSERT_TRUE(ground.IsAfloat(bot.Position()));
    Referee().The<practice::Bots>().HandOver(bot);
    Play("wait 1");

    // Alone, he goes ashore.
    TargetScript& player = *BodyOf(Person()).Object().Get<TargetScript>();
    player.DisableTarget();
    for (int32_t i = 0; i < 40 && ground.IsAfloat(bot.Position()); ++i) Play("wait 1");
    EXPECT_FALSE(ground.IsAfloat(bot.Position()));

    bot.Put(on(1710), 0);
    Referee().The<practice::Bots>().HandOver(bot);
    // The zone lies around x = 1500 and he starts at 1710, so the river is between them and he has
    // to cross it.
    Play("let the zone reach stage 4 around 1500 850");
    int32_t secondsInWater = 0;
    for (int32_t i = 0; i < 60 && bot.Position().x > 1640; ++i) {
        Play("wait 1");
        // Seconds on land are passed over; the height is checked only while he swims.
        if (bot.State() != fb::PlayerState::PLAYER_ST_SWIM) continue;
        ++secondsInWater;
        EXPECT_NEAR(bot.Position().y, ground.heightAfloat, 0.3f);
    }
    EXPECT_LT(bot.Position().x, 1640);
    EXPECT_GT(secondsInWater, 5);
}

TEST_F(Bots, OfASquadJoinTheirCaptain) {
    Host().playerController()->EnableAITarget(false);
    Fighter &captain = Bot(10), &member = Bot(70);
    Play("wait 2");
    // One team of their own, so the two are not enemies, and the player is no target either.
    BodyOf(member).Object().Get<TargetScript>()->SetNewTeam(99);
    BodyOf(captain).Object().Get<TargetScript>()->SetNewTeam(99);
    // The captain's mind is stopped so that the member has a fixed goal.
    MindOf(captain).KillAI();

    GameObject& squad = GameObject::Create("Squad");
    // Kept inactive until captain and members are set, so the setter does not start with empty
    // fields.
    squad.SetActive(false);
    SquadMemberSetter& setter = squad.Add<SquadMemberSetter>();
    setter.captain = &MindOf(captain);
    setter.squadMembers = {&MindOf(member)};
    squad.SetActive(true);
    Play("wait 22");
    EXPECT_LT(Between(member, captain), 8);
}

TEST_F(Bots, WalkAPatrolRouteWhileTheyKnowOfNobody) {
    Fighter& bot = Bot(20);
    // Nobody but the bot himself remains a target. The loop runs over a copy of the list.
    for (const Ref<TargetScript>& target : std::vector(TargetScript::All())) {
        if (target->targetObject->MasterID() != bot.Uid()) target->DisableTarget();
    }
    const Vec3 waypoints[] = {glm::mix(bot.Position(), Person().Position(), 0.5f), bot.Position()};
    GameObject& route = GameObject::Create("Route");
    // The waypoints are made before the route is added, so it finds its children in place.
    for (const Vec3& waypoint : waypoints) GameObject::Create("Waypoint", &route).SetPosition(waypoint);
    route.Add<PatrolRoute>();

    int32_t reached = 0;
    for (int32_t i = 0; i < 120 && reached < 4; ++i) {
        Play("wait 0.25");
        // An even count waits for the point halfway, an odd one for the start. Four arrivals are
        // two full rounds, within 30 seconds.
        reached += glm::distance(bot.Position(), waypoints[reached % 2]) < 2;
    }
    EXPECT_EQ(reached, 4);
}

TEST_F(Bots, RestWhileTheLinkIsAwayAndForGoodAtTheResultOrTheirDeath) {
    Fighter& bot = Bot(15);
    Fighter& doomed = Bot(-15);
    Play("wait 3");
    practice::Kill(Referee(), doomed, {});
    Play("wait 0.5");
    EXPECT_FALSE(MindOf(doomed).isCurrentlyActive());

    Play("cut the link of the match \n wait 0.1");
    EXPECT_FALSE(MindOf(bot).isCurrentlyActive());
    // Time for the link to come back, after which he must think and shoot again.
    Play("wait 12");
    EXPECT_TRUE(MindOf(bot).isCurrentlyActive());
    EXPECT_GT(WoundsIn(8), 0);

    Referee().EndLoading(*Person().person); // as after a restart
    // Nobody leads the bot for the moment; two seconds later he has to be in the player's hands
    // again.
    EXPECT_EQ(bot.record->supervisor, 0);
    Play("wait 2");
    EXPECT_EQ(bot.record->supervisor, Person().objID);

    // No wait follows: minds and targets must be gone as soon as the broadcast returns.
    EventManager::instance().BroadCast(EventID::Settlement_Ready);
    EXPECT_FALSE(MindOf(bot).isCurrentlyActive());
    EXPECT_TRUE(TargetScript::All().empty());
}

} // namespace
