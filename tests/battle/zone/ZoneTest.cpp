// The zone's circles and wall and the air drop's smoke, with the whole game and its server.
#include "battle/zone/JovDamageArea.h"

#include "battle/BattleEvents.h"
#include "battle/airdrop/JovAirdropSmoke.h"
#include "battle/zone/DamageAreaEffect.h"
#include "core/events/EventManager.h"
#include "game/states/GameManager.h"
#include "game/world/JovGameplayFramework.h"
#include "practice/match/rules/island/Zone.h"

#include "support/InMatch.h"

#include "varno_pb.pb.h"

namespace varno {
namespace {

struct SafeZone : InMatch, Trackable {
    void SetUp() override {
        InMatch::SetUp();
        Play("let matches have 0 items \n let matches have 4 players");
        // Listening starts before the plane is boarded, so no circle sent during the flight or the
        // landing is missed. The listener keeps the last edge it was given, and the checks read
        // that one.
        subscriptions.Listen(
            EventID::AreaCircle_Poison_Update, this,
            [this](Shared<AreaCircle> edge, Shared<AreaCircle>, Shared<AreaCircle>) { poison = edge; });
        subscriptions.Listen(EventID::AreaCircle_Poison_StartFlagUpdate, this,
                             [this](bool shrinking, float) { shrinks = shrinking; });
        BoardThePlane();
        Land();
    }
    // Looked up anew on every call. A reference kept by the fixture could outlive the wall when
    // the match is left and joined again.
    static GameObject& Wall() {
        return JovGameplayFramework::instance().m_damageArea->Object().GetBelow<DamageAreaEffect>()->Object();
    }
    // The maps' circle and the wall are where the server has the edge.
    void ExpectAllAgree(const char* when) {
        SCOPED_TRACE(when);
        const practice::Zone::Circle edge = Referee().The<practice::Zone>().Edge();
        // The client trails the server a little while the zone moves, so radius and centre may
        // differ by up to 2.
        constexpr float lag = 2;
        // Guards the dereferences below. A failed ASSERT leaves only this helper, and the calling
        // test goes on.
        ASSERT_TRUE(poison);
        EXPECT_NEAR(poison->radius, edge.radius, lag);
        EXPECT_LT(glm::distance(poison->position, edge.center), lag);
        EXPECT_TRUE(Wall().Active());
        // The wall's mesh has the radius `ownRadius` at scale 1, so the scale times that is its
        // radius in the world.
        EXPECT_NEAR(Wall().Scale().x * DamageAreaEffect::ownRadius, edge.radius, lag);
        // The server's centre is flat: its second coordinate is the world's z, and the wall's
        // height is left out.
        EXPECT_LT(glm::distance(Vec2(Wall().Position().x, Wall().Position().z), edge.center), lag);
    }

    Subscriptions subscriptions;
    Shared<AreaCircle> poison;
    bool shrinks = false;
};

TEST_F(SafeZone, FollowsTheServerThroughStagesLostLinksAndRejoining) {
    EXPECT_FALSE(Wall().Active());
    EXPECT_EQ(JovDamageArea::getFirstCircleState(), EFirstCircleState::E_FC_NOT_SPAWNED);
    Play("let the zone reach stage 1 \n wait 1");
    ExpectAllAgree("waiting");
    EXPECT_EQ(JovDamageArea::getFirstCircleState(), EFirstCircleState::E_FC_WAIT_SHRINKING);

    Play("let the zone shrink \n wait 2.5");
    EXPECT_TRUE(shrinks);
    ExpectAllAgree("shrinking");
    // What counts after the break is the server's edge at that later time, not the one from when
    // the link was cut.
    Play("cut the link of the match \n wait 12");
    ExpectAllAgree("after a lost link");

    Play("let the zone reach stage 2 around 0 ahead \n wait 3");
    EXPECT_FALSE(shrinks);
    ExpectAllAgree("waiting again");
    EXPECT_EQ(JovDamageArea::getFirstCircleState(), EFirstCircleState::E_FC_NA);

    Play("let the zone shrink \n wait 1 \n strike escape");
    // Without this the circle from before the exit could pass the last check. Now an update has to
    // arrive after rejoining.
    poison = nullptr;
    GameManager::instance().ChangeState(EStateType::LobbyState);
    Play("wait until \"Yes\" within 15 \n touch \"Yes\" \n wait until touchable JumpBtn within 30 \n wait 2");
    ExpectAllAgree("rejoined");
}

TEST_F(SafeZone, StaysAsItIsThroughWordsThatMakeNoSense) {
    Play("let the zone reach stage 2 around 0 ahead \n wait 1");
    constexpr float nan = std::numeric_limits<float>::quiet_NaN();
    auto& zones = Referee().zones;
    // A stage that exists with a number that is none, then stages that don't exist with a plain
    // number, then both wrong at once. The first pair names the type for the others.
    for (const auto [stage, number] : {std::pair(2, nan), {99, 1.0f}, {-1, 1.0f}, {INT32_MIN, nan}}) {
        pb::SafeZoneStepDTO step;
        step.set_safezonestep(stage);
        step.set_safezonecenterx(number);
        pb::SafeZoneSyncDTO sync;
        sync.set_safezonestep(stage);
        sync.set_elapsedtime(number);
        pb::BombDamageEventDTO bomb;
        // 1 becomes 1e30, which is still finite but far off any map, while NaN stays NaN.
        bomb.set_bombcenterx(number * 1e30f);
        zones->safeZoneStep = step;
        zones->safeZoneSync = sync;
        zones->bombDamageEvent = bomb;
        // All three messages are set first and told together. `ExpectAllAgree` then compares with
        // the edge kept by `practice::Zone`, which this test does not change.
        zones.Tell();
        Play("wait 1");
        ExpectAllAgree("nonsense");
    }
}

TEST_F(SafeZone, TheSmokeOfASecondDropOutlastsTheEndOfTheFirst) {
    // One reference serves both drops, so the second drop has to move this same smoke object.
    const GameObject& smoke = JovGameplayFramework::instance().m_airdropSmoke->Object();
    // The fall takes 2, so after 1 there is no smoke yet, and after 2 more the drop is down.
    Play("let an air drop fall 10 ahead over 2 \n wait 1");
    EXPECT_FALSE(smoke.Active());
    Play("wait 2");
    EXPECT_TRUE(smoke.Active());
    Play("let an air drop fall 40 ahead over 1 \n wait 10");
    EXPECT_TRUE(smoke.Active());
    // About 40 means the smoke stands at the second drop; at the first one it would be about 10.
    EXPECT_NEAR(glm::distance(smoke.Position(), Person().Position()), 40, 3);
}

} // namespace
} // namespace varno
