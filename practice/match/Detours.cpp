#include "practice/match/Detours.h"

#include <algorithm>
#include <numeric>

namespace practice {

namespace {

using Outline = Ground::Outline;

float SideOf(engine::Vec2 point, engine::Vec2 from, engine::Vec2 to) {
    return (to.x - from.x) * (point.y - from.y) - (to.y - from.y) * (point.x - from.x);
}

// In by one wall, and out by another.
bool LeadsThrough(const Outline& outline, engine::Vec2 from, engine::Vec2 to) {
    int32_t walls = 0;
    for (size_t i = 0; i < outline.size(); ++i) {
        const engine::Vec2 a = outline[i], b = outline[(i + 1) % outline.size()];
        walls += (SideOf(a, from, to) < 0) != (SideOf(b, from, to) < 0) && SideOf(from, a, b) * SideOf(to, a, b) < 0;
    }
    return walls > 1;
}

bool IsIndoors(const Ground& ground, engine::Vec2 point) {
    return std::ranges::any_of(ground.outlines,
                               [point](const Outline& outline) { return Ground::IsWithin(outline, point); });
}

const Outline* NearestInTheWay(const Ground& ground, engine::Vec2 from, engine::Vec2 to) {
    const Outline* nearest = nullptr;
    for (const Outline& outline : ground.outlines) {
        if (!LeadsThrough(outline, from, to)) continue;
        if (!nearest || glm::distance(outline.front(), from) < glm::distance(nearest->front(), from))
            nearest = &outline;
    }
    return nearest;
}

// A step away from each of its corners.
Outline PlacesAround(Outline outline) {
    const engine::Vec2 middle =
        std::reduce(outline.begin(), outline.end(), engine::Vec2(0)) / static_cast<float>(outline.size());
    for (engine::Vec2& corner : outline) corner += engine::Normalize(corner - middle) * 1.2f;
    return outline;
}

} // namespace

engine::Vec2 Detours::Next(engine::Vec2 place, engine::Vec2 goal, const Ground& ground) {
    if (heading && *heading != place) return *heading;
    heading = goal;
    std::vector<engine::Vec2> tried = taken;
    // The way to a corner may have another building in it.
    while (const Outline* building = NearestInTheWay(ground, place, *heading)) {
        Outline corners = PlacesAround(*building);
        std::erase_if(corners, [&](engine::Vec2 corner) {
            return std::ranges::count(tried, corner) || LeadsThrough(*building, place, corner) ||
                   IsIndoors(ground, corner);
        });
        if (corners.empty()) break;
        heading = std::ranges::min(corners, {}, [&](engine::Vec2 corner) {
            return std::pair(LeadsThrough(*building, corner, goal),
                             glm::distance(place, corner) + glm::distance(corner, goal));
        });
        tried.push_back(*heading);
    }
    taken.push_back(*heading);
    return *heading;
}

} // namespace practice
