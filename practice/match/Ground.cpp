/*
 * Loads a map's description and answers questions about it: land height, swimming, houses and
 * walls. Read fills a Ground from a JSON file of places and buildings and a binary grid of
 * heights, and gives it out only if both are usable. Afterwards the queries only read. Those about
 * houses turn to House, which works in its own plan's coordinates, and the flat ones use x and z
 * of the world as a Vec2.
 */
#include "practice/match/Ground.h"

#include "data/StaticDataManager.h"
#include "engine/actor/ActorController.h"
#include "engine/base/Bytes.h"
#include "engine/base/Faults.h"
#include "engine/base/Numbers.h"
#include "engine/platform/Content.h"

#include "battle_generated.h"

#include <nlohmann/json.hpp>

#include <algorithm>
#include <map>
#include <numeric>

namespace practice {

namespace {

engine::Vec3 PositionIn(const nlohmann::json& numbers) {
    return {numbers.at(0).get<float>(), numbers.at(1).get<float>(), numbers.at(2).get<float>()};
}

std::vector<Ground::Spot> SpotsIn(const nlohmann::json& list) {
    std::vector<Ground::Spot> spots;
    for (const nlohmann::json& each : list) spots.push_back({PositionIn(each), each.at(3)});
    return spots;
}

std::vector<Ground::Mark> MarksIn(const nlohmann::json& list) {
    std::vector<Ground::Mark> marks;
    for (const nlohmann::json& each : list)
        marks.push_back({each.at("uid"), PositionIn(each.at("position")), each.value("radius", 0.0f)});
    return marks;
}

std::vector<FloorPlan::Box> BoxesIn(const nlohmann::json& list) {
    std::vector<FloorPlan::Box> boxes;
    for (const nlohmann::json& each : list) boxes.push_back({{each.at(0), each.at(1)}, {each.at(2), each.at(3)}});
    return boxes;
}

std::vector<House> HousesIn(const nlohmann::json& file) {
    // Houses with the same floor name share one plan. A house that names an unknown floor makes
    // `at` throw, and ReadPoints then refuses the map.
    std::map<std::string, std::shared_ptr<const FloorPlan>> plans;
    for (const nlohmann::json& floor : file.at("floors")) {
        FloorPlan plan{.rooms = BoxesIn(floor.at("rooms")), .walls = BoxesIn(floor.at("walls"))};
        for (const nlohmann::json& door : floor.at("doors"))
            plan.doors.push_back({door.at(0), {door.at(1), door.at(2)}, door.at(3)});
        plans[floor.at("name")] = std::make_shared<FloorPlan>(std::move(plan));
    }
    std::vector<House> houses;
    for (const nlohmann::json& each : file.at("houses")) {
        const engine::Vec3 position(each.at(1), each.at(2), each.at(3));
        houses.emplace_back(plans.at(each.at(0)), position, each.at(4), each.at(5));
    }
    return houses;
}

} // namespace

std::optional<Ground> Ground::Read(int32_t mapRid) {
    const std::string folder(varno::TextOf(varno::StaticDataManager::instance().TryGetMapInfo(mapRid)->TerrainBin()));
    Ground ground;
    ground.heightAfloat =
        varno::StaticDataManager::instance().GetFightSceneConfig()->SwimHeight() - engine::ActorController::DepthAfloat;
    for (const auto& [name, read] :
         {std::pair{"/ground.json", &Ground::ReadPoints}, std::pair{"/heights.bin", &Ground::ReadHeights}}) {
        // The first file that fails ends the reading, and the half-filled Ground is dropped with
        // it.
        if ((ground.*read)(engine::Content::ReadText(folder + name).value_or(""))) continue;
        engine::Faults::Report("the map {} has no usable '{}{}'", mapRid, folder, name);
        return {};
    }
    return ground;
}

// A missing key, a wrong type or broken JSON throws and ends up as false. Members read before that
// stay filled, so the object must not be used after a failure.
bool Ground::ReadPoints(const std::string& text) try {
    const auto file = nlohmann::json::parse(text, nullptr, true, /* comments */ true);
    corner = file.at("corner");
    extent = file.at("extent");
    indoorLoot = SpotsIn(file.at("indoorLoot"));
    outdoorLoot = SpotsIn(file.at("outdoorLoot"));
    vehicles = SpotsIn(file.at("vehicles"));
    drops = SpotsIn(file.at("drops"));
    spawns = SpotsIn(file.at("spawns"));
    teams = {SpotsIn(file.at("team1")), SpotsIn(file.at("team2"))};
    strongholds = MarksIn(file.at("strongholds"));
    supplies = MarksIn(file.at("supplies"));
    for (const nlohmann::json& each : file.at("outlines")) {
        Outline& corners = outlines.emplace_back();
        // The corners are a flat list of coordinate pairs. An odd count makes the second `at`
        // throw, which refuses the map.
        for (size_t i = 0; i < each.size(); i += 2)
            corners.emplace_back(each.at(i).get<float>(), each.at(i + 1).get<float>());
    }
    houses = HousesIn(file);
    for (const House& house : houses) obstacles.push_back(house.Outline());
    // HouseAt searches `houses`, so they have to be read by now. An outline whose middle lies in a
    // room of a house is left out, because that house has just added its own.
    std::ranges::copy_if(outlines, std::back_inserter(obstacles),
                         [this](const Outline& each) { return !HouseAt(MiddleOf(each)); });
    for (const nlohmann::json& each : file.at("places"))
        places.push_back({each.at("name"), PositionIn(each.at("position")), each.at("radius")});
    // HeightAt divides by the extent.
    return extent > 0;
} catch (const std::exception&) {
    return false;
}

bool Ground::ReadHeights(const std::string& file) {
    engine::ByteReader bytes({reinterpret_cast<const uint8_t*>(file.data()), file.size()});
    int32_t rows = 0;
    float unit = 0;
    bytes.ReadTo(pointsAlong, rows, unit);
    // HeightAt needs two points along each side to have a cell at all. Each height takes two
    // bytes, so a grid of 3 by 3 must have exactly 18 left. Testing for less than 2 first also
    // keeps a negative count out of the unsigned product.
    if (rows < 2 || rows != pointsAlong || bytes.Left() != size_t(rows) * size_t(rows) * 2) return false;
    while (bytes.Left()) heights.push_back(bytes.Read<uint16_t>() * unit);
    return true;
}

bool Ground::IsWithin(const Outline& outline, engine::Vec2 point) {
    size_t wallsToTheLeft = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const engine::Vec2 from = outline[i], wall = outline[(i + 1) % outline.size()] - from, way = point - from;
        // The sign of the cross product tells on which side of this wall the point is. In a convex
        // outline an inner point has all walls on the same side, so either none or all are
        // counted, whichever way the corners run.
        wallsToTheLeft += wall.x * way.y - wall.y * way.x < 0;
    }
    return wallsToTheLeft == 0 || wallsToTheLeft == outline.size();
}

engine::Vec2 Ground::MiddleOf(const Outline& outline) {
    // The mean of the corners, so the outline must have at least one.
    return std::reduce(outline.begin(), outline.end(), engine::Vec2(0)) / static_cast<float>(outline.size());
}

const House* Ground::HouseAt(engine::Vec2 place) const {
    const auto house = std::ranges::find_if(houses, [place](const House& each) { return each.Contains(place); });
    return house != houses.end() ? &*house : nullptr;
}

bool Ground::IsWallBetween(engine::Vec3 one, engine::Vec3 other) const {
    constexpr float storey = 2;
    const engine::Vec2 from(one.x, one.z), to(other.x, other.z);
    return std::ranges::any_of(houses, [&](const House& each) {
        // Only houses with one of the two places in their yard are asked, and a first place two
        // units or more above the floor is never blocked by them. The height of the other place
        // plays no part.
        const bool isNear = each.HasInYard(from) || each.HasInYard(to);
        return isNear && one.y < each.Floor() + storey && !each.IsOpen(from, to);
    });
}

bool Ground::IsAfloat(engine::Vec3 feet) const {
    // Low feet alone are not enough: the land below has to be deeper than a swimmer's feet, or he
    // is standing in shallow water.
    constexpr float tolerance = 0.1f; // above it there is a bridge
    return feet.y < heightAfloat + tolerance && HeightAt(feet.x, feet.z) < heightAfloat;
}

float Ground::HeightAt(float x, float z) const {
    const auto cellOf = [&](float place) {
        // Places beyond the land take the height of its edge. With a corner of -100, an extent of
        // 200 and 5 points, 20 is at 0.6 of the side, or 2.4 cells: cell 2 and 0.4 of the next.
        const float along = engine::Clamp01((place - corner) / extent) * static_cast<float>(pointsAlong - 1);
        // On the far edge of those 5 points, `along` is 4, but the cell stays 3 with a rest of 1,
        // so that its neighbour at +1 exists.
        const int32_t cell = std::clamp(engine::ToInteger(along), 0, pointsAlong - 2);
        return std::pair(cell, along - static_cast<float>(cell));
    };
    const auto [column, right] = cellOf(x);
    const auto [row, ahead] = cellOf(z);
    const auto at = [&](int32_t toRight, int32_t toFar) {
        return heights.at(static_cast<size_t>((row + toFar) * pointsAlong + column + toRight));
    };
    // The client's cell is two triangles, which meet between its right and its far corner.
    if (right + ahead <= 1) return at(0, 0) * (1 - right - ahead) + at(1, 0) * right + at(0, 1) * ahead;
    // The weights add up to 1: for 0.75 to the right and 0.5 ahead they are 0.25, 0.5 and 0.25. On
    // the shared diagonal both formulas agree, so the land has no step there.
    return at(1, 1) * (right + ahead - 1) + at(1, 0) * (1 - ahead) + at(0, 1) * (1 - right);
}

} // namespace practice
