/*
 * Moves bots over the sample island in small steps and checks their way and where they end. Two
 * tests advance a bare Stroller against a Ground with no match around it; the last sends a bot
 * through the Bots rule of a whole match.
 */
#include "practice/match/Stroller.h"

#include "Refereed.h"

#include "practice/match/rules/bots/Bots.h"

#include "varno_protocol_generated.h"

#include <algorithm>

namespace {

using namespace practice;

// Each edge votes 1 or -1 for the side the point lies on, and inside means that all agree,
// whichever way the outline winds. With four corners a point inside gives 4 or -4, one beyond a
// single wall 2 or -2. This holds for convex outlines only; the y of an outline is the z of the
// world.
bool IsInside(const std::vector<engine::Vec2>& outline, engine::Vec3 place) {
    int32_t sides = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const engine::Vec2 wall = outline[(i + 1) % outline.size()] - outline[i];
        sides += wall.x * (place.z - outline[i].y) > wall.y * (place.x - outline[i].x) ? 1 : -1;
    }
    return std::abs(sides) == std::ssize(outline);
}

TEST(Stroller, RunsAroundTheHousesOfEveryTown) {
    const SampleData sample;
    const Ground island = Ground::Read(100001).value();
    for (const Ground::Place& town : island.places) {
        for (const float yaw : {10.f, 55.f, 100.f, 145.f}) {
            const engine::Vec3 across = engine::FromEuler(0, yaw, 0) * engine::Forward * (town.radius + 30);
            Stroller bot({town.position - across}, 0);
            bot.RunTo({town.position + across}, false);
            int32_t stepsIndoors = 0;
            // At 0.2 seconds a step this allows 100 seconds; a bot that stands still has ended its
            // run.
            for (int32_t step = 0; step < 500; ++step) {
                bot.Advance(0.2f, island);
                if (bot.velocity == engine::Vec3(0)) break;
                stepsIndoors += std::ranges::any_of(island.outlines,
                                                    [&](const auto& each) { return IsInside(each, bot.position); });
            }
            EXPECT_EQ(stepsIndoors, 0) << town.name << " at " << yaw;
            EXPECT_FLOAT_EQ(bot.position.x, bot.Home().x) << town.name << " at " << yaw;
        }
    }
}

TEST(Stroller, SwimsAcrossTheRiver) {
    const SampleData sample;
    const Ground island = Ground::Read(100001).value();
    Stroller bot({{1600, island.HeightAt(1600, 850), 850}}, 0);
    bot.RunTo({{1740, island.HeightAt(1740, 850), 850}}, false);
    int32_t stepsInWater = 0;
    // The loop tests the velocity after a step, because the bot has yet to move when it begins.
    do {
        bot.Advance(0.1f, island);
        const bool isDeep = island.HeightAt(bot.position.x, bot.position.z) < island.heightAfloat;
        EXPECT_EQ(bot.state == varno::fb::PlayerState::PLAYER_ST_SWIM, isDeep) << bot.position.x;
        EXPECT_GE(bot.position.y, island.heightAfloat);
        stepsInWater += isDeep;
    } while (bot.velocity != engine::Vec3(0));
    EXPECT_FLOAT_EQ(bot.position.x, 1740);
    // More than 100 steps of 0.1 seconds, so over ten seconds must be spent in deep water.
    EXPECT_GT(stepsInWater, 100);
}

using SentBots = Refereed;

TEST_F(SentBots, OpenTheDoorOnTheirWayAndStandOnTheFloor) {
    const Ground& ground = match->ground;
    const Ground::Spot& loot = ground.indoorLoot.front();
    const House& house = *ground.HouseAt({loot.position.x, loot.position.z});
    Fighter& bot = Stage().Summon(Role::Dummy, 6);
    // He starts 40 units from the loot, so that his way leads through the door.
    bot.Put(loot.position + engine::Forward * 40.0f, 0);
    match->The<Bots>().Send(bot, loot, false);
    Pass(6);
    Pass(6);
    EXPECT_LT(glm::distance(bot.Position(), loot.position), 0.5f);
    EXPECT_NEAR(bot.Position().y, house.Floor(), 0.1f);
    ASSERT_EQ(match->scene.doors.Count(), 1u);
    EXPECT_EQ(match->scene.doors.begin()->value, static_cast<int32_t>(varno::fb::DoorStatus::OPEN_OUT));
}

} // namespace
