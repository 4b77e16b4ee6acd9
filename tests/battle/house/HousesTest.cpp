// Houses and their doors, in a match on the island.
#include "battle/house/JovDoorManager.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/house/JovHouseManager.h"
#include "battle/house/JovHouseWrapper.h"
#include "battle/house/PhysxDynamicWrapper.h"
#include "core/events/EventManager.h"
#include "engine/model/Model.h"
#include "engine/navigation/NavMesh.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/picture/Camera.h"
#include "engine/scene/Templates.h"
#include "practice/match/Stroller.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "support/Frames.h"
#include "support/InMatch.h"

#include "varno_protocol_generated.h"

namespace varno {
namespace {

// How far the middle of the leaf stands out of the house.
float SwungOut(const GameObject& leaf) {
    // The leaf hangs two levels below the house, in whose space the point is measured. Closed it
    // gives 0, and a swing of 90 degrees gives 0.7 to one side or the other.
    return leaf.Parent()->Parent()->PointToLocal(leaf.PointToWorld({0, 0, 0.7f})).x;
}

struct Doors : InMatch {
    static constexpr int32_t uid = 111;
    static GameObject& Leaf() { return JovDoorManager::instance().GetDoor(uid)->Object(); }

    // Puts the player at the doorway, out metres along the axis that SwungOut measures, and uses
    // the first door in reach. The first wait lets the door be noticed, the second lets the leaf
    // finish its swing.
    static void UseFrom(float out) {
        Host().entityActivity().SetEntityPosition(Leaf().Parent()->Parent()->PointToWorld({out, 0.05f, 0.7f}));
        Play("wait 0.7");
        EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, 0);
        Play("wait 0.8");
    }
};

TEST_F(Doors, OpenAwayFromThePlayerAndLetHimThrough) {
    BoardThePlane();
    Land();
    Collider& inTheWay = *Leaf().Get<Collider>();
    for (const float out : {1.0f, -1.0f}) {
        UseFrom(out);
        Play("expect heard \"Battle/door_open\"");
        // Used from 1 the leaf goes to -0.7, from -1 to 0.7.
        EXPECT_NEAR(SwungOut(Leaf()), -0.7f * out, 0.05f);
        // As a trigger the open leaf doesn't stop him; closed it must be solid again.
        EXPECT_TRUE(inTheWay.Trigger());
        UseFrom(out);
        EXPECT_NEAR(SwungOut(Leaf()), 0, 0.01f);
        EXPECT_FALSE(inTheWay.Trigger());
    }
    // Neither index names a door in reach, so the closed door must stay as it is.
    for (const int32_t index : {-1, 7}) EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, index);
    Play("wait 0.5");
    EXPECT_FALSE(inTheWay.Trigger());
}

// A friend's hand is on the door too, and moves it just before his own.
TEST_F(Doors, ObeyTwoWhoUseThemAtOnce) {
    BoardThePlane();
    Land();
    UseFrom(1);
    EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, 0);
    Play("wait until heard \"Battle/door_close\"");
    // This use comes while the door is already closing. It must not open it again, as a plain
    // change of state would.
    EventManager::instance().BroadCast(EventID::HostActor_HandleDoor, 0);
    Play("wait 0.8");
    EXPECT_FALSE(Leaf().Get<Collider>()->Trigger());
}

// He knows the houses only by their plans. Here they have their walls.
TEST_F(Doors, LeadWhomTheServerMovesToWhatLiesInAHouseAndBackToTheRoad) {
    using practice::Ground;
    BoardThePlane();
    const Ground& island = Referee().ground;
    const auto isHouseBetween = [](Vec3 from, Vec3 to) {
        const Vec3 knees = Up * 0.45f, way = to - from;
        // Doors are left out of the ray, for going through them is allowed; a hit counts only if
        // it belongs to a house.
        const auto hit = Physics::CastRay(from + knees, way, glm::length(way), ~NavMesh::DoorLayers());
        return hit && hit->collider->Object().Get<JovHouseWrapper>();
    };
    int32_t visits = 0;
    for (size_t i = 0; i < island.indoorLoot.size(); i += 5) {
        const Ground::Spot& loot = island.indoorLoot[i];
        const practice::House* house = island.HouseAt({loot.position.x, loot.position.z});
        // Spots on upper floors are left out, as are those with no house around them.
        if (!house || loot.position.y > house->Floor() + 1) continue;
        const auto distance = [&](const Ground::Spot& spot) { return glm::distance(spot.position, loot.position); };
        const Ground::Spot road = std::ranges::min(island.vehicles, {}, distance);
        practice::Stroller bot(road, 0);
        int32_t walls = 0;
        for (const Ground::Spot& goal : {loot, road}) {
            bot.RunTo(goal, false);
            for (int32_t step = 0; step < 2000; ++step) {
                const Vec3 before = bot.position;
                bot.Advance(0.1f, island);
                // A step without movement means that he is there or stuck; the distance below
                // tells which.
                if (bot.position == before) break;
                walls += isHouseBetween(before, bot.position);
            }
            EXPECT_LT(glm::distance(bot.position, goal.position), 0.5f) << i;
        }
        EXPECT_EQ(walls, 0) << i;
        ++visits;
    }
    // Without this the test would also pass if the conditions above skipped all spots.
    EXPECT_GT(visits, 50);
}

TEST(Houses, ShowLessFromAfarAndTheirDoorsCatchUp) {
    GameObject& camera = GameObject::Create("Camera");
    camera.SetTag("MainCamera");
    camera.Add<Camera>();
    GameObject& cabin = *Templates::Clone("World/Houses/Cabin", {.hidden = true});
    // The number must be there before the house becomes active, for its door is looked up under 11
    // right after.
    cabin.Add<JovHouseWrapper>().firstDoor = 11;
    cabin.SetActive(true);
    const GameObject& leaf = JovDoorManager::instance().GetDoor(11)->Object();
    JovHouseManager::instance().BeginCull();

    // Showing and hiding have different limits, so 200 metres keep what went before: doors seen
    // after 150, unseen after 300. The walls go at 650 metres from a height of 100 but stay seen
    // from 600.
    struct Case {
        float metres;
        bool doors, walls;
        float height = 100;
    };
    // At 200 m it stays as it was, whichever that is.
    for (const Case& each : {Case{150, true, true},
                             {200, true, true},
                             {300, false, true},
                             {200, false, true},
                             {650, false, false},
                             {650, false, true, 600},
                             {200, false, true}}) {
        camera.SetPosition({each.metres, each.height, 0});
        RunFor(0.3);
        EXPECT_EQ(leaf.ActiveInTree(), each.doors) << each.metres;
        EXPECT_EQ(cabin.Get<Model>()->Shown(), each.walls) << each.metres;
    }

    // The doors are out of sight when the status changes and take it up once the camera is near.
    IntMap& doors = Models().FightScenePM()->doors;
    doors[11] = static_cast<int32_t>(fb::DoorStatus::SKILL_OPEN_IN);
    camera.SetPosition({});
    RunFor(0.3);
    EXPECT_NEAR(SwungOut(leaf), 0.7f, 0.05f);
    doors[11] = static_cast<int32_t>(fb::DoorStatus::SKILL_CLOSE);
    // No door has this number, and the sync must pass over it.
    doors[4711] = 99;
    JovDoorManager::instance().SyncDoorStatus();
    EXPECT_NEAR(SwungOut(leaf), 0, 0.01f);
    EXPECT_FALSE(leaf.Get<Collider>()->Trigger());
}

} // namespace
} // namespace varno
