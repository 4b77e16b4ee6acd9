/*
 * Finds ways, walls and doors inside houses. A FloorPlan knows rooms and walls as upright boxes in
 * its own coordinates, and a House places such a shared plan in the world by turning and shifting
 * points on the way in and out. People count as points, while the walls are grown by the width of
 * their shoulders instead. The tests for being blocked grow them slightly less, so that a way
 * along the very edge of a grown wall stays open.
 */
#include "practice/match/House.h"

#include <algorithm>
#include <limits>

namespace practice {

namespace {

using engine::Vec2;
using Box = FloorPlan::Box;

constexpr float shoulders = 0.35f;
// So much a way may graze.
constexpr float tolerance = 0.01f;

Box Grown(Box box, float by) { return {box.low - by, box.high + by}; }

bool Holds(const Box& box, Vec2 place) {
    return glm::all(glm::greaterThan(place, box.low)) && glm::all(glm::lessThan(place, box.high));
}

// Which part of the way is in the box, as fractions of it. None if it only touches it.
std::optional<std::pair<float, float>> PartWithin(const Box& box, Vec2 from, Vec2 to) {
    float enters = 0, leaves = 1;
    for (const int32_t axis : {0, 1}) {
        const float start = from[axis], way = to[axis] - start;
        // A way that runs along the other axis never enters or leaves on this one, so it misses
        // the box unless it starts between the two sides. This also avoids dividing by zero below.
        if (way == 0 && (start <= box.low[axis] || start >= box.high[axis])) return {};
        if (way == 0) continue;
        // For a box from 2 to 4 and a way from 0 to 8, the fractions are 0.25 and 0.5. Backwards
        // they come out swapped, hence the minmax.
        const auto [first, last] = std::minmax({(box.low[axis] - start) / way, (box.high[axis] - start) / way});
        enters = std::max(enters, first);
        leaves = std::min(leaves, last);
    }
    // What is left after both axes is the common part. An equal pair is a mere touch.
    if (enters >= leaves) return {};
    return std::pair(enters, leaves);
}

bool IsInTheWay(const std::vector<Box>& walls, Vec2 place) {
    return std::ranges::any_of(walls,
                               [&](const Box& wall) { return Holds(Grown(wall, shoulders - tolerance), place); });
}

// A step away from the walls that he leans on, or off the bed that he stands on.
Vec2 Freed(const std::vector<Box>& walls, Vec2 place) {
    constexpr int32_t wallsThatMeet = 3;
    // Stepping out of one wall can lead into the next, as in a corner, so the walls are gone
    // through several times.
    for (int32_t attempt = 0; attempt < wallsThatMeet; ++attempt) {
        for (const Box& wall : walls) {
            const Box closed = Grown(wall, shoulders);
            if (!Holds(closed, place)) continue;
            const Vec2 exits[] = {
                {closed.low.x, place.y}, {closed.high.x, place.y}, {place.x, closed.low.y}, {place.x, closed.high.y}};
            // The nearest of the four sides, straight out. Holds excludes the edge, so the place
            // is free of this wall afterwards.
            place = std::ranges::min(exits, {}, [&](Vec2 exit) { return glm::distance(exit, place); });
        }
    }
    return place;
}

} // namespace

// ---- The plan

bool FloorPlan::IsOpen(Vec2 from, Vec2 to) const {
    return std::ranges::none_of(
        walls, [&](const Box& wall) { return PartWithin(Grown(wall, shoulders - tolerance), from, to).has_value(); });
}

Box FloorPlan::Bounds() const {
    // The bounds start inside out, so that the first wall replaces both ends.
    Box bounds{Vec2(std::numeric_limits<float>::max()), Vec2(std::numeric_limits<float>::lowest())};
    for (const Box& wall : walls) bounds = {glm::min(bounds.low, wall.low), glm::max(bounds.high, wall.high)};
    return bounds;
}

Box FloorPlan::Yard() const {
    constexpr float wide = 0.5f;
    return Grown(Bounds(), wide);
}

// The shortest, from corner to corner.
std::vector<Vec2> FloorPlan::Way(Vec2 from, Vec2 to) const {
    struct Place {
        Vec2 at{};
        float way = std::numeric_limits<float>::infinity();
        size_t before = 0;
        bool isReached = false;
    };
    constexpr size_t start = 0, end = 1;
    // The order matters: index 0 is the start with a way of 0, and index 1 the end, not reached
    // yet. The corners of the grown walls follow, where a shortest way can bend.
    std::vector<Place> places{{Freed(walls, from), 0}, {Freed(walls, to)}};
    for (const Box& wall : walls) {
        const auto [low, high] = Grown(wall, shoulders);
        for (const Vec2& corner : {low, high, Vec2(low.x, high.y), Vec2(high.x, low.y)}) {
            if (!IsInTheWay(walls, corner)) places.push_back({corner});
        }
    }

    // Places not yet reached sort first, and among them the one with the shortest way.
    const auto unfitness = [](const Place& place) { return std::pair(place.isReached, place.way); };
    for (size_t here = start; here != end;) {
        places[here].isReached = true;
        for (Place& next : places) {
            const float way = places[here].way + glm::distance(places[here].at, next.at);
            if (next.isReached || way >= next.way || !IsOpen(places[here].at, next.at)) continue;
            next.way = way;
            next.before = here;
        }
        const auto nearest = std::ranges::min_element(places, {}, unfitness);
        // Nothing more can be reached, so the end is cut off. The answer is then a single straight
        // step, through whatever is there.
        if (nearest->isReached || nearest->way == std::numeric_limits<float>::infinity()) return {to};
        here = static_cast<size_t>(nearest - places.begin());
    }

    std::vector<Vec2> steps;
    for (size_t step = end; step != start; step = places[step].before) steps.push_back(places[step].at);
    // The start is listed only if he had to be moved off a wall first. Otherwise the steps begin
    // with the next place.
    if (places[start].at != from) steps.push_back(places[start].at);
    std::ranges::reverse(steps);
    return steps;
}

// ---- In the world

House::House(std::shared_ptr<const FloorPlan> plan, engine::Vec3 position, float yaw, int32_t firstDoor)
    : plan(std::move(plan)), position(position), right(std::cos(glm::radians(yaw)), -std::sin(glm::radians(yaw))),
      ahead(-right.y, right.x), firstDoor(firstDoor) {}

// Projects onto the house's own axes. At a yaw of 90, `right` is (0, -1) and `ahead` is (1, 0), so
// a place one unit along x is (0, 1) in the plan. FromPlan reverses this.
Vec2 House::ToPlan(Vec2 place) const {
    const Vec2 way = place - Vec2(position.x, position.z);
    return {glm::dot(way, right), glm::dot(way, ahead)};
}

Vec2 House::FromPlan(Vec2 place) const { return Vec2(position.x, position.z) + right * place.x + ahead * place.y; }

bool House::Contains(Vec2 place) const {
    return std::ranges::any_of(plan->rooms, [at = ToPlan(place)](const Box& room) { return Holds(room, at); });
}

// The tolerance still counts somebody whom Way has sent exactly to the edge of the yard.
bool House::HasInYard(Vec2 place) const { return Holds(Grown(plan->Yard(), tolerance), ToPlan(place)); }

std::vector<Vec2> House::Outline() const {
    const auto [low, high] = plan->Bounds();
    return {FromPlan(low), FromPlan({high.x, low.y}), FromPlan(high), FromPlan({low.x, high.y})};
}

bool House::IsOpen(Vec2 from, Vec2 to) const {
    // Somebody who leans on a wall would be within the grown wall and find every way closed, so
    // both ends are freed first.
    return plan->IsOpen(Freed(plan->walls, ToPlan(from)), Freed(plan->walls, ToPlan(to)));
}

std::vector<Vec2> House::Way(Vec2 from, Vec2 to) const {
    std::vector<Vec2> steps = plan->Way(ToPlan(from), ToPlan(to));
    // A goal outside is none of the house's business: the last leg is cut where it leaves the
    // yard. If that leg does not cross the yard, the fraction 0 leaves him at the place before.
    if (!HasInYard(to)) {
        const Vec2 last = steps.size() > 1 ? steps[steps.size() - 2] : ToPlan(from);
        const auto inside = PartWithin(plan->Yard(), last, steps.back());
        steps.back() = glm::mix(last, steps.back(), inside ? inside->second : 0);
    }
    for (Vec2& step : steps) step = FromPlan(step);
    return steps;
}

std::optional<House::Door> House::DoorBetween(Vec2 from, Vec2 to) const {
    constexpr float halfAsWide = 0.7f;
    const Vec2 start = ToPlan(from), end = ToPlan(to);
    for (const FloorPlan::Door& door : plan->doors) {
        const Vec2 out(std::sin(glm::radians(door.yaw)), std::cos(glm::radians(door.yaw)));
        const float before = glm::dot(start - door.middle, out), after = glm::dot(end - door.middle, out);
        // Both ends are on the same side of the door's plane. Past this line the distances differ
        // in sign, so the division below cannot be by zero.
        if ((before > 0) == (after > 0)) continue;
        // With 1 before the door and -3 after it, the crossing is a quarter of the way along.
        const Vec2 crossing = glm::mix(start, end, before / (before - after));
        if (glm::distance(crossing, door.middle) < halfAsWide) return Door{firstDoor + door.number, before > 0};
    }
    return {};
}

} // namespace practice
