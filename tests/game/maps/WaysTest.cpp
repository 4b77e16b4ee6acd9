// Bots on the maps as the game loads them.
#include "engine/actor/ActorController.h"
#include "engine/navigation/NavAgent.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"
#include "engine/time/Random.h"
#include "practice/match/Ground.h"
#include "support/Frames.h"

#include <fmt/core.h>
#include <gtest/gtest.h>
#include <sched.h>

#include <algorithm>

using namespace engine;

namespace {

// Loads a map, puts agents on it and steps the loop in frames of a fixed length. The navigation
// mesh is built in tiles around the agents while the frames run, so an agent may have to wait
// before it can set out. Tests that need a way at once ask the mesh for its tiles themselves.
class Ways : public testing::Test {
protected:
    static constexpr float frame = 1 / 15.0f;

    static practice::Ground Load(const char* scene, int32_t rid) {
        Scenes::Load(scene);
        RunFor(2 * frame, frame);
        return practice::Ground::Read(rid).value();
    }
    static practice::Ground Island() { return Load("varno_town", 100001); }
    static practice::Ground Arena() { return Load("titan_factory", 100002); }
    static NavMesh& ForPeople() { return Navigation::Active()->MeshFor(Navigation::Size::Person); }

    static NavAgent& Person(Vec3 at) {
        GameObject& object = GameObject::Create("bot");
        // Put in its place before the agent is added, so that the agent does not begin at the
        // origin.
        object.Add<ActorController>().SetPosition(at);
        auto& agent = object.Add<NavAgent>();
        agent.speed = 6;
        return agent;
    }

    static std::string Text(Vec3 place) { return fmt::format("({:.1f} {:.1f} {:.1f})", place.x, place.y, place.z); }

    // It gets there, and no wall holds it up for more than a brush.
    static void ExpectToWalk(NavAgent& agent, Vec3 goal, float seconds) {
        const Ref<ActorController> actor = agent.Object().Get<ActorController>();
        SCOPED_TRACE(Text(agent.Object().Position()) + " to " + Text(goal));
        agent.SetDestination(goal);
        int32_t slow = 0;
        // Standing still before the first step is waiting for the mesh and not being held up, so
        // slow frames count from here on.
        bool setOut = false;
        for (; seconds > 0 && !agent.Arrived(); seconds -= frame) {
            Loop::Frame(frame);
            // At a speed of 6 anything up to 1.2 counts as standing.
            const bool goes = glm::length(actor->Velocity()) > agent.speed / 5;
            setOut = setOut || goes;
            slow = setOut && !goes ? slow + 1 : 0;
            // Four slow frames in a row are about 0.27 s. A single good frame sets the count back
            // to zero.
            ASSERT_LT(slow, 4) << "held up at " << Text(agent.Object().Position());
        }
        EXPECT_TRUE(agent.Arrived());
        // Arrived is also true for an agent that came as near as it could, so the distance has to
        // be checked as well.
        EXPECT_LT(glm::distance(agent.Object().Position(), goal), 2 * actor->Radius())
            << Text(agent.Object().Position());
    }
};

} // namespace

TEST_F(Ways, FromTheStreetThroughDoorsAndUpStairsToAllThatLiesInTheHouses) {
    const practice::Ground ground = Island();
    const Vec3 crossroads = ground.places.at(0).position;
    NavAgent& agent = Person(crossroads);
    int32_t upstairs = 0;
    for (const auto& loot : ground.indoorLoot) {
        // Keeps to the houses around the crossroads, to bound the time the test takes.
        if (glm::distance(loot.position, crossroads) > 42) continue;
        upstairs += loot.position.y > crossroads.y + 2;
        // Each walk begins in the street again, so each one has to find a door and does not start
        // from the room of the last.
        agent.Object().Get<ActorController>()->SetPosition(crossroads);
        ExpectToWalk(agent, loot.position, 40);
    }
    // Makes sure that stairs were really part of it.
    EXPECT_GT(upstairs, 5);
}

TEST_F(Ways, NoHouseOfTheIslandIsShutToBots) {
    const practice::Ground ground = Island();
    std::vector<Vec3> corners;
    for (const auto& loot : ground.indoorLoot) {
        // Asks again after each tile begun, until none around the loot is left to begin, and then
        // adds them all. This builds the mesh without running a frame.
        do {
            ForPeople().WantAround(loot.position);
        } while (ForPeople().BeginWanted());
        ForPeople().AddBegun();
        Vec3 outside = loot.position + Vec3(30, 0, 0);
        outside.y = ground.HeightAt(outside.x, outside.z);
        ForPeople().FindWay(loot.position, outside, corners);
        // The way may end short of the goal where the tiles end; coming within 10 of a point 30
        // away means it has left the house.
        EXPECT_TRUE(!corners.empty() && glm::distance(corners.back(), outside) < 10) << Text(loot.position);
    }
}

TEST_F(Ways, TheIslandIsBuiltATileAFrameAndForgottenBehind) {
    const practice::Ground ground = Island();
    NavAgent& agent = Person(ground.places.at(0).position);
    // No frame has run since the agent was made, so there is no tile yet to stand on.
    EXPECT_FALSE(agent.NearestPoint(agent.Object().Position(), 5));
    constexpr size_t framesOfWork = 6;
    for (size_t frames = 1; frames < 20; ++frames) {
        Loop::Frame(frame);
        // A tile is begun in each frame and is added six frames later, no matter how fast it was
        // built: 0 tiles up to frame 6, 1 in frame 7, 13 in frame 19.
        EXPECT_EQ(ForPeople().TileCount(), frames - std::min(frames, framesOfWork));
    }
    ExpectToWalk(agent, ground.places.at(4).position, 200);
    // The way is long enough to need more tiles than this, so those behind must have been dropped.
    EXPECT_LT(ForPeople().TileCount(), 80u);
}

TEST_F(Ways, ACrowdOnNewGroundSetsOutAtOnceAndGoesAlikeHoweverBusyTheDeviceIs) {
    const practice::Ground ground = Island();
    // Where everybody is after each frame. The threads that build the tiles get the cores of this one.
    const auto walk = [&](const cpu_set_t& cores) {
        sched_setaffinity(0, sizeof cores, &cores);
        // Loads the scene again, so that both walks begin without a mesh; the same seed gives them
        // the same random numbers.
        Island();
        Random::Shared() = Random(7);
        std::vector<NavAgent*> crowd;
        for (size_t i = 0; i < 4; ++i) {
            crowd.push_back(&Person(ground.places.at(i).position));
            crowd.back()->SetDestination(ground.places.at(i + 1).position);
        }
        std::vector<Vec3> trail;
        for (int32_t frames = 0; frames < 12 / frame; ++frames) {
            Loop::Frame(frame);
            for (const NavAgent* agent : crowd) trail.push_back(agent->Object().Position());
        }
        for (size_t i = 0; i < crowd.size(); ++i) {
            // The trail holds one place per agent and frame. With four agents, 15 * 4 + i is where
            // agent i stands after the sixteenth frame.
            const Vec3 start = ground.places.at(i).position, soon = trail.at(15 * crowd.size() + i);
            EXPECT_GT(glm::distance(start, soon), 1) << "a second later at " << Text(soon);
        }
        return trail;
    };
    cpu_set_t all{}, one{};
    sched_getaffinity(0, sizeof all, &all);
    // The core this thread runs on now, which is surely among those it may use.
    CPU_SET(sched_getcpu(), &one);
    const std::vector<Vec3> trail = walk(all);
    // Compared exactly and not within a tolerance: the moment a tile joins the mesh must depend on
    // the frame count and not on how soon a thread is done.
    EXPECT_EQ(walk(one), trail);
    // Without this, later tests in the same process would stay on one core.
    sched_setaffinity(0, sizeof all, &all);
}

TEST_F(Ways, NobodyIsSentIntoTheSea) {
    const practice::Ground ground = Island();
    NavAgent& agent = Person(ground.places.at(6).position);
    agent.SetDestination(agent.Object().Position() + Vec3(300, 0, 0));
    RunFor(40, frame);
    // It stops at the shore, and having come as near as it can, it counts as arrived.
    EXPECT_NEAR(agent.Object().Position().y, 26, 0.8f);
    EXPECT_TRUE(agent.Arrived());
}

TEST_F(Ways, WhoHasStrayedIntoDeepWaterComesBack) {
    const practice::Ground ground = Island();
    Vec3 place = ground.places.at(6).position;
    // Walks out to sea in steps of one until the ground is at 23.5 or lower. The height is read
    // for x + 1 just before x moves there, so the two belong together.
    for (; place.y > 23.5f; place.x += 1) place.y = ground.HeightAt(place.x + 1, place.z);
    NavAgent& agent = Person(place);
    agent.SetDestination(ground.places.at(6).position);
    RunFor(15, frame);
    EXPECT_GT(agent.Object().Position().y, 26.6f);
}

TEST_F(Ways, WhoSwimsCrossesTheRiverAndTakesTheBridgeThatIsNear) {
    const practice::Ground ground = Island();
    const auto on = [&](float x, float z) { return Vec3(x, ground.HeightAt(x, z), z); };
    const auto wayFrom = [&](Vec3 from, Vec3 to, bool swims) {
        // Builds the tiles around the start alone, so a way to a distant goal may end where they
        // do.
        do {
            ForPeople().WantAround(from);
        } while (ForPeople().BeginWanted());
        ForPeople().AddBegun();
        std::vector<Vec3> corners;
        ForPeople().FindWay(from, to, corners, swims);
        // With the start in front, the lowest point covers the whole way, and a way that was not
        // found still has a last corner.
        corners.insert(corners.begin(), from);
        return corners;
    };
    const auto lowest = [](const std::vector<Vec3>& way) { return std::ranges::min(way, {}, &Vec3::y).y; };

    const Vec3 west = on(1645, 850), east = on(1690, 850);
    EXPECT_LT(glm::distance(wayFrom(west, east, true).back(), east), 1);
    // On foot the river stops the way: the banks are 45 apart, and it ends more than 30 from the
    // other one.
    EXPECT_GT(glm::distance(wayFrom(west, east, false).back(), east), 30);

    const Vec3 byTheBridge = on(1622, 700), overTheBridge = on(1738, 700);
    const std::vector<Vec3> way = wayFrom(byTheBridge, overTheBridge, true);
    // The far side may lie beyond the tiles, so it is enough that the way has got well away from
    // its start. Staying above 30 shows that it took the bridge, although swimming was allowed.
    EXPECT_GT(glm::distance(way.back(), byTheBridge), 40);
    EXPECT_GT(lowest(way), 30);
}

TEST_F(Ways, PeopleAndTitansCrossTheArena) {
    const practice::Ground ground = Arena();
    NavAgent& person = Person(ground.teams[0].front().position);
    ExpectToWalk(person, ground.teams[1].back().position, 45);
    for (const auto& loot : ground.indoorLoot) ExpectToWalk(person, loot.position, 45);
    // Out of the way before the titan sets out from the same spot.
    person.Object().Destroy();

    auto& titan = Templates::Clone("Titans/anvil", {.position = ground.teams[0].front().position})->Add<NavAgent>();
    // Chosen before the first destination is set, as the size decides which mesh the agent walks
    // on.
    titan.size = Navigation::Size::Titan;
    titan.speed = 8;
    for (const auto& drop : ground.drops) ExpectToWalk(titan, drop.position, 45);
}

TEST_F(Ways, PointsLieWhereOneCanStand) {
    const practice::Ground ground = Arena();
    const Vec3 start = ground.teams[0].front().position;
    NavAgent& agent = Person(start);
    const Ref<ActorController> actor = agent.Object().Get<ActorController>();
    const auto expectRoom = [&](Vec3 point) {
        EXPECT_FALSE(actor->TestOverlap(point, {}, 0.4f, ActorController::Standing)) << Text(point);
        // Measured from 0.3 above, so the point may float at most 0.6 over the ground.
        EXPECT_LT(actor->GroundDistance(point + Up * 0.3f), 0.9f) << Text(point);
    };
    for (int32_t i = 0; i < 300; ++i) {
        const Vec3 point = agent.RandomPoint(start, 30).value();
        EXPECT_LE(glm::length(ProjectOnPlane(point - start, Up)), 30.01f);
        expectRoom(point);
        // A grid over the arena: i = 45 gives column 5 and row 2, and so x = 45 and z = 28.
        expectRoom(agent.NearestPoint({10 + i % 20 * 7, 30, 10 + i / 20 * 9}, 12).value());
    }
    EXPECT_FALSE(agent.NearestPoint({-50, 30, 80}, 20));
    // A place that is not a number has to be turned away and not passed on to the search.
    EXPECT_FALSE(agent.NearestPoint(Vec3(std::nanf("")), 20));

    agent.SetDestination({-500, 30, 20});
    RunFor(25, frame);
    // The goal lies far outside the arena; the agent must settle for the nearest point and not
    // keep trying.
    EXPECT_TRUE(agent.Arrived()) << "as near as it gets";
}

TEST_F(Ways, AgentsPassEachOtherAndStop) {
    const practice::Ground ground = Arena();
    const Vec3 here = ground.teams[0].at(0).position, there = ground.teams[0].at(2).position;
    NavAgent &one = Person(here), &other = Person(there);
    one.SetDestination(there);
    other.SetDestination(here);
    RunFor(8, frame);
    EXPECT_LT(glm::distance(one.Object().Position(), there), 0.3f);
    EXPECT_LT(glm::distance(other.Object().Position(), here), 0.3f);

    one.SetDestination(here);
    RunFor(1, frame);
    one.Stop();
    RunFor(1, frame);
    // One second at a speed of 6 leads 6 away. Another second after Stop the distance is still the
    // same.
    EXPECT_NEAR(glm::distance(one.Object().Position(), there), 6, 0.3f);
}
