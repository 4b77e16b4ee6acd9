/*
 * Steers somebody toward a goal one straight leg at a time. Next hands out the current heading
 * until he stands on it, then takes the next step through a house, or looks for a corner that gets
 * him around the nearest obstacle. Houses come first, since their steps lead through doors, which
 * DoorAhead finds along the same steps. The corners already taken are remembered between calls, so
 * one object serves one journey.
 */
#include "practice/match/Detours.h"

#include <algorithm>

namespace practice {

namespace {

using Outline = Ground::Outline;

// The cross product: its sign tells the side of the line, and 0 means on it. From (0, 0) to (1,
// 0), the point (0, 2) gives 2 and (0, -2) gives -2.
float SideOf(engine::Vec2 point, engine::Vec2 from, engine::Vec2 to) {
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
}

// In by one wall, and out by another.
bool LeadsThrough(const Outline& outline, engine::Vec2 from, engine::Vec2 to) {
    int32_t walls = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const engine::Vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        // A wall counts when its ends lie on different sides of the way and the way's ends on
        // different sides of the wall. A way that starts inside a convex outline crosses one wall,
        // and so does not lead through.
        walls += (SideOf(a, from, to) < 0) != (SideOf(b, from, to) < 0) && SideOf(from, a, b) * SideOf(to, a, b) < 0;
    }
    return walls > 1;
}

bool IsIndoors(const Ground& ground, engine::Vec2 point) {
    return std::ranges::any_of(ground.obstacles,
                               [point](const Outline& outline) { return Ground::IsWithin(outline, point); });
}

const Outline* NearestInTheWay(const Ground& ground, engine::Vec2 from, engine::Vec2 to) {
    const Outline* nearest = nullptr;
    for (const Outline& outline : ground.obstacles) {
        if (!LeadsThrough(outline, from, to)) continue;
        if (!nearest || glm::distance(outline.front(), from) < glm::distance(nearest->front(), from))
            nearest = &outline;
    }
    return nearest;
}

// A step away from each of its corners.
Outline PlacesAround(Outline outline) {
    const engine::Vec2 middle = Ground::MiddleOf(outline);
    for (engine::Vec2& corner : outline) corner += engine::Normalize(corner - middle) * 1.2f;
    return outline;
}

// On the way to there, right behind that building.
engine::Vec2 Behind(const Outline& building, engine::Vec2 from, engine::Vec2 to) {
    const engine::Vec2 ahead = engine::Normalize(to - from);
    float way = 0;
    // One unit past the farthest corner, but not past the target: with corners up to 9 ahead he
    // goes 10, or 8 if the target is only 8 away.
    for (const engine::Vec2& corner : building) way = std::max(way, glm::dot(corner - from, ahead) + 1);
    return from + ahead * std::min(way, glm::distance(from, to));
}

} // namespace

engine::Vec2 Detours::Next(engine::Vec2 place, engine::Vec2 goal, const Ground& ground) {
    // The comparison is exact, so whoever moves him has to set him right on the heading. A new
    // goal has no effect before that.
    if (heading && *heading != place) return *heading;
    if (indoors.empty()) PassHouse(place, goal, ground);
    // A house without steps left means that he is as near as he can get, so he is told to stay.
    if (indoors.empty()) return *(heading = house ? place : NextCorner(place, goal, ground));
    heading = indoors.front();
    indoors.erase(indoors.begin());
    return *heading;
}

// From the first step in its yard to the last.
void Detours::PassHouse(engine::Vec2 place, engine::Vec2 goal, const Ground& ground) {
    constexpr float there = 0.01f;
    const House* last = ground.HouseAt(goal);
    house = last && last->HasInYard(place) ? last : ground.HouseAt(place);
    if (!house) return;
    indoors = house->Way(place, goal);
    // A step where he already stands would only cost a call without moving him.
    std::erase_if(indoors, [place](engine::Vec2 step) { return glm::distance(step, place) < there; });
}

engine::Vec2 Detours::NextCorner(engine::Vec2 place, engine::Vec2 goal, const Ground& ground) {
    // To where he enters the yard of the house.
    if (const House* last = ground.HouseAt(goal)) goal = last->Way(goal, place).back();
    engine::Vec2 next = goal;
    // Corners refused during this search go only into this copy, so that later searches may still
    // use them. Each round adds one, which ends the loop.
    std::vector<engine::Vec2> tried = taken;
    // The way to a corner may have another building in it.
    while (const Outline* building = NearestInTheWay(ground, place, next)) {
        Outline corners = PlacesAround(*building);
        std::erase_if(corners, [&](engine::Vec2 corner) {
            return std::ranges::count(tried, corner) || LeadsThrough(*building, place, corner) ||
                   IsIndoors(ground, corner);
        });
        // A wall without an end for him: he climbs over it, and goes around the next again.
        if (corners.empty()) {
            next = Behind(*building, place, next);
            break;
        }
        // False sorts before true: a corner from which this building no longer blocks the goal
        // wins, and only then the shorter way.
        next = std::ranges::min(corners, {}, [&](engine::Vec2 corner) {
            return std::pair(LeadsThrough(*building, corner, goal),
                             glm::distance(place, corner) + glm::distance(corner, goal));
        });
        tried.push_back(next);
    }
    taken.push_back(next);
    return next;
}

std::optional<House::Door> Detours::DoorAhead(engine::Vec2 place) const {
    constexpr float armsLength = 2.5f;
    if (!house || !heading) return {};
    std::vector<engine::Vec2> steps = indoors;
    steps.insert(steps.begin(), *heading);
    float reach = armsLength;
    for (const engine::Vec2& step : steps) {
        const float way = glm::distance(place, step);
        // The reach is used up along the steps: after a first step of 1, 1.5 is left, so a second
        // step of 3 is examined halfway.
        const engine::Vec2 end = way > reach ? glm::mix(place, step, reach / way) : step;
        if (const auto door = house->DoorBetween(place, end)) return door;
        if ((reach -= way) <= 0) break;
        place = step;
    }
    return {};
}

} // namespace practice
