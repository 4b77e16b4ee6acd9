// The maps as the game loads them, held against what the server and the static data say about them.
#include "practice/match/Ground.h"

#include "core/values/BattleTuning.h"
#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "engine/loop/Loop.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Physics.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/scene/Scenes.h"
#include "engine/scene/Templates.h"

#include "battle_generated.h"

#include <fmt/core.h>
#include <gtest/gtest.h>

#include <map>
#include <set>

using namespace varno;
using practice::Ground;

namespace {

constexpr int32_t island = 100001, arena = 100002, range = 100004;
// How far above and below a point its floor is looked for, and so also the highest step that
// WalkThrough climbs.
constexpr float step = 0.35f;

Ground Enter(int32_t rid) {
    engine::Scenes::Load(std::string(TextOf(StaticDataManager::instance().TryGetMapInfo(rid)->SceneName())));
    engine::Loop::Frame(0.1);
    // Throws for a map without usable ground, which ends the test here and not in some later
    // check.
    return Ground::Read(rid).value();
}

std::string Where(Vec3 place) { return fmt::format("at {:.1f} {:.1f} {:.1f}", place.x, place.y, place.z); }

// Doors open, so they are in nobody's way.
uint32_t Walls() { return Layers::Mask({"Default"}); }

// For feet at height 10 the ray runs from 10.35 down to 9.65; a floor outside that span does not
// count.
std::optional<Hit> FloorNear(Vec3 feet) { return Physics::CastRay(feet + Up * step, -Up, 2 * step, Walls()); }

bool HasRoom(Vec3 feet, float radius, float height) {
    // Three spheres stand in for a body. For a radius of 0.35 and a height of 1.8 their centres
    // lie at 0.7, 1.075 and 1.45, so they reach from 0.35 to 1.8. What is lower than a step is
    // left out, or every threshold would count as a wall.
    for (float y : {step + radius, (step + height) / 2, height - radius}) {
        if (!Physics::FindInSphere(feet + Up * y, radius, Walls()).empty()) return false;
    }
    return true;
}

void ExpectStanding(Vec3 feet, float radius = 0.35f, float height = 1.8f) {
    const std::optional<Hit> floor = FloorNear(feet);
    // Leaves just this function, since without a floor there is no height to compare; the caller
    // goes on with its next point.
    ASSERT_TRUE(floor) << "no ground " << Where(feet);
    EXPECT_NEAR(floor->point.y, feet.y, 0.03f) << Where(feet);
    EXPECT_GT(feet.y, JovUtility::c_swim_height) << Where(feet);
    EXPECT_TRUE(HasRoom(feet, radius, height)) << "in a wall " << Where(feet);
}

// Wherever a person can get to on foot, from the land around a house.
std::vector<Vec3> WalkThrough(const GameObject& house) {
    // A flood fill over a grid that is turned with the house. Forty strides of 0.4 reach 16 units
    // to each side.
    constexpr float stride = 0.4f;
    constexpr int32_t reach = 40;
    // The rounded height is part of the key, so rooms above one another are cells of their own,
    // and a stair can lead from one to the other.
    std::set<std::tuple<int32_t, int32_t, int32_t>> tried;
    // Grows in step with reached: the same index gives a cell and the place where one stands in
    // it.
    std::vector<std::pair<int32_t, int32_t>> cells;
    std::vector<Vec3> reached;
    const auto visit = [&](int32_t column, int32_t row, float y) {
        const Vec3 place = house.Position() + house.Rotation() * Vec3(column, 0, row) * stride;
        // Looked up with the height one comes from, which saves the ray for most cells seen
        // before. The insertion below decides with the height of the floor itself.
        if (std::max(std::abs(column), std::abs(row)) > reach || tried.contains({column, row, std::lround(y)})) return;
        const std::optional<Hit> floor = FloorNear({place.x, y, place.z});
        if (!floor || !tried.insert({column, row, std::lround(floor->point.y)}).second) return;
        // Comes after the insertion, so a cell inside a wall is remembered and not tested again.
        if (!HasRoom(floor->point, 0.35f, 1.8f)) return;
        cells.emplace_back(column, row);
        reached.push_back(floor->point);
    };
    // Starts from a whole row at the edge of the grid, at the height of the house, and so outside
    // the walls.
    for (int32_t column = -reach; column <= reach; ++column) visit(column, reach, house.Position().y);
    // The list grows while it is walked, hence an index and not an iterator. visit gets its
    // numbers by value, so they survive when the vectors move.
    for (size_t next = 0; next < cells.size(); ++next) {
        for (const auto& [right, ahead] : {std::pair{1, 0}, {-1, 0}, {0, 1}, {0, -1}})
            visit(cells[next].first + right, cells[next].second + ahead, reached[next].y);
    }
    return reached;
}

// Takes the text from the last space on; stoi skips the space itself, so " 12" gives 12.
int32_t NumberOf(const GameObject& object) { return std::stoi(object.Name().substr(object.Name().rfind(' '))); }

class EveryMap : public testing::TestWithParam<int32_t> {};
INSTANTIATE_TEST_SUITE_P(Maps, EveryMap, testing::Values(island, arena, range), testing::PrintToStringParamName());

} // namespace

TEST_P(EveryMap, TheServersPointsLieOnTheGroundAndHaveRoom) {
    const Ground ground = Enter(GetParam());
    const auto row = StaticDataManager::instance().TryGetMapInfo(GetParam());
    // The size depends on what is to stand there: a person, a vehicle or a titan's drop.
    const auto check = [&](const std::vector<Ground::Spot>& spots, float radius, float height) {
        for (const Ground::Spot& spot : spots) {
            ExpectStanding(spot.position, radius, height);
            EXPECT_TRUE(std::min(spot.position.x, spot.position.z) > 0 && spot.position.x < row->MapWidth() &&
                        spot.position.z < row->MapHeight());
        }
    };
    // Empty lists would let the loops below pass without checking anything.
    ASSERT_FALSE(ground.indoorLoot.empty() || ground.outdoorLoot.empty() || ground.spawns.empty() ||
                 ground.drops.empty());
    for (const auto& spots : {ground.indoorLoot, ground.outdoorLoot, ground.spawns, ground.teams[0], ground.teams[1]})
        check(spots, 0.35f, 1.8f);
    check(ground.vehicles, 2, 4.4f);
    check(ground.drops, 2.5f, 8);

    for (const Ground::Spot& drop : ground.drops) {
        const Vec3 place = drop.position;
        // From far above, the first thing met has to be the place itself, so that no roof or tree
        // catches what is dropped. The height known to the server must agree with it.
        EXPECT_NEAR(Physics::CastRay(place + Up * 500.0f, -Up).value().point.y, place.y, 0.03f) << Where(place);
        EXPECT_NEAR(ground.HeightAt(place.x, place.z), place.y, 0.03f) << Where(place);
    }
    EXPECT_TRUE(engine::Templates::Read(TextOf(row->BigMap())));
    EXPECT_TRUE(engine::Templates::Read(TextOf(row->MiniMap())));
}

TEST_P(EveryMap, OneCanWalkToAllLootOfEachKindOfHouse) {
    const Ground ground = Enter(GetParam());
    std::map<std::string, const GameObject*> firstOfKind;
    std::map<const GameObject*, std::vector<Vec3>> loot;
    for (const Ground::Spot& spot : ground.indoorLoot) {
        // The floor under the loot tells which house it belongs to.
        const GameObject& house = FloorNear(spot.position).value().collider->Object();
        // "Barn 3" is of the kind "Barn". emplace keeps the first house of each kind, so the long
        // walk is done once per kind and not once per house.
        firstOfKind.emplace(house.Name().substr(0, house.Name().find(' ')), &house);
        loot[&house].push_back(spot.position);
    }
    for (const auto& [kind, house] : firstOfKind) {
        const std::vector<Vec3> reached = WalkThrough(*house);
        for (Vec3 place : loot[house]) {
            // The farthest a spot can lie from the nearest grid point is about 0.28, half the
            // diagonal of a cell, so 0.5 leaves some room.
            EXPECT_TRUE(std::ranges::any_of(reached, [&](Vec3 feet) { return glm::distance(feet, place) < 0.5f; }))
                << kind << " " << Where(place - house->Position());
        }
    }
}

TEST(Maps, EveryDoorHasAnIdOfItsOwnAndOneCanStandOnBothSides) {
    Enter(island);
    std::set<int32_t> ids;
    // The sphere is wide enough to take in the whole island, so this finds its doors in one query.
    for (const auto& leaf : Physics::FindInSphere({1500, 0, 1500}, 3000, Layers::Mask({"Door"}))) {
        const GameObject& hinge = *leaf->Object().Parent()->Parent();
        // House 12 and hinge 3 give 123. This holds while hinges are numbered below ten: hinge 13
        // of house 1 would give 23, as does hinge 3 of house 2.
        EXPECT_TRUE(ids.insert(NumberOf(*hinge.Parent()) * 10 + NumberOf(hinge)).second);
        // In front of the doorway, in it and behind it, 0.7 along from the hinge.
        for (float out : {-0.8f, 0.0f, 0.8f}) {
            const Vec3 feet = hinge.Position() + hinge.Rotation() * Vec3(out, 0, 0.7f);
            EXPECT_TRUE(FloorNear(feet) && HasRoom(feet, 0.5f, 2.1f)) << hinge.Parent()->Name() << ", " << hinge.Name();
        }
    }
    // Makes sure that the search found doors at all.
    EXPECT_GT(ids.size(), 100);
}

TEST(Maps, TheArenaIsTheSameForBothTeams) {
    const Ground ground = Enter(arena);
    // Compares the heights on both sides of the middle line z = 80: a point at 2.3 with the one at
    // 157.7. Half the arena is enough, as each pair covers both halves.
    for (float x = 2.3f; x < 160; x += 1.7f) {
        for (float z = 2.3f; z < 80; z += 1.7f) {
            const auto top = [&](float along) { return Physics::CastRay({x, 100, along}, -Up).value().point.y; };
            ASSERT_NEAR(top(z), top(160 - z), 0.05f) << x << " " << z;
        }
    }
    ASSERT_EQ(ground.strongholds.size(), 3);
    ASSERT_EQ(ground.supplies.size(), 3);
    for (const auto& marks : {ground.strongholds, ground.supplies}) {
        for (const Ground::Mark& mark : marks) {
            ExpectStanding(mark.position, 2.5f, 8);
            // On the middle line, and so equally far from both sides.
            EXPECT_EQ(mark.position.z, 80);
        }
    }
}

TEST(Maps, TheSuggestedLandingSpotsAreDry) {
    // Reads the ground without loading the scene, since the heights are all that is needed.
    const Ground ground = Ground::Read(island).value();
    // The second coordinate of a spot is the z of the world.
    for (const auto& spot : StaticDataManager::instance().RecommendSpotList())
        EXPECT_GT(ground.HeightAt(spot->X(), spot->Y()), JovUtility::c_swim_height + 1) << spot->Id();
}

TEST(Maps, TheTutorialTakesPlaceOnTheRange) {
    Enter(range);
    const auto tutorial = StaticDataManager::instance().getTutorialInfo(1);
    // Generic, because the points of player, items and bots may be of different types with the
    // same accessors.
    const auto check = [](const auto* place) { ExpectStanding({place->X(), place->Y(), place->Z()}); };
    check(tutorial->PlayerSpawnPoint());
    for (const auto* item : *tutorial->ItemSpawnList()) check(item->Pos());
    for (const auto* bot : *tutorial->BotSpawnList()) check(bot->Pos());
}

TEST(Maps, AMapWithoutGroundIsAFault) {
    // Has to stand before the reading, which reports the fault and then returns nothing.
    engine::Faults::Expect("the map 7 has no usable");
    EXPECT_FALSE(Ground::Read(7));
}
