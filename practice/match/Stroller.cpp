/*
 * Moves one figure by time steps. JumpFrom, DropOnto and RunTo only set a goal and a mode; Advance
 * does the moving. Gliding goes before running, and running before strolling: Glide ends by
 * changing the state, Run by clearing `runs`, and the next step then falls through to Stroll. All
 * three work towards or around the same `road` spot.
 */
#include "practice/match/Stroller.h"

#include "varno_protocol_generated.h"

namespace practice {

namespace {

using enum varno::fb::PlayerState;

struct Gait {
    varno::fb::PlayerState state;
    float speed;
};
// Each gait lasts five seconds, so a round takes 30: at 12 seconds, 12 / 5 gives index 2, and he
// stands still.
constexpr Gait gaits[] = {{PLAYER_ST_STAND, 5},  {PLAYER_ST_STAND, 2.5f}, {PLAYER_ST_STAND, 0},
                          {PLAYER_ST_CROUCH, 2}, {PLAYER_ST_STAND, 5},    {PLAYER_ST_GROVEL, 1}};
constexpr float secondsOfAGait = 5;

} // namespace

Stroller::Stroller(const Ground::Spot& road, float headStart)
    : position(road.position), yaw(road.yaw), state(PLAYER_ST_STAND), road(road), clock(headStart) {}

void Stroller::JumpFrom(engine::Vec3 plane, const Ground::Spot& toRoad) {
    position = plane;
    road = toRoad;
    along = 0;
    runs = false;
    state = PLAYER_ST_PARACHUTING;
}

// He starts above the spot and a third of the height behind it: for 90 metres, 30 back. The road
// is cleared last, so that Stroll leaves him where he lands.
void Stroller::DropOnto(const Ground::Spot& spot, float height) {
    JumpFrom(spot.position + engine::FromEuler(0, spot.yaw, 0) * engine::Vec3(0, height, -height / 3), spot);
    hasRoad = false;
}

// The chosen way is kept while the goal moves by no more than 3 metres from the last one.
void Stroller::RunTo(const Ground::Spot& spot, bool isRoad) {
    // One who is called again and again keeps to the way that he has chosen.
    if (!runs || glm::distance(spot.position, road.position) > 3) detours = {};
    road = spot;
    along = 0;
    hasRoad = isRoad;
    runs = true;
    if (state != PLAYER_ST_SWIM) state = PLAYER_ST_STAND;
}

// The seconds must be above zero, since the velocity is divided by them.
void Stroller::Advance(float seconds, const Ground& ground) {
    const engine::Vec3 before = position;
    state == PLAYER_ST_PARACHUTING ? Glide(seconds) : runs ? Run(seconds, ground) : Stroll(seconds, ground);
    velocity = (position - before) / seconds;
}

void Stroller::Glide(float seconds) {
    const engine::Vec3 way = road.position - position;
    // Falls fast until 150 metres above the goal, then slowly: 40 metres a second, then 12.
    const float speed = -way.y > 150 ? 40 : 12;
    yaw = engine::MoveTowardsAngle(yaw, glm::degrees(std::atan2(way.x, way.z)), 90 * seconds);
    position = engine::MoveTowards(position, road.position, speed * seconds);
    if (position == road.position) state = PLAYER_ST_STAND;
}

void Stroller::Run(float seconds, const Ground& ground) {
    constexpr float sprint = 6.5f, swimming = 3;
    // Detours answers the next corner on the way, or the present place once he has arrived, which
    // ends the run.
    const engine::Vec2 goal(road.position.x, road.position.z), here(position.x, position.z),
        next = detours.Next(here, goal, ground);
    runs = next != here;
    if (!runs) return;
    // The corner gets his own height, so the step is purely level; the height is set afterwards
    // from the house's floor or the land.
    const engine::Vec3 stop(next.x, position.y, next.y), way = stop - position;
    yaw = engine::MoveTowardsAngle(yaw, glm::degrees(std::atan2(way.x, way.z)), 360 * seconds);
    position = engine::MoveTowards(position, stop, (ground.IsAfloat(position) ? swimming : sprint) * seconds);
    const House* house = detours.ThisHouse();
    const bool isIndoors = house && house->Contains({position.x, position.z});
    position.y = isIndoors ? house->Floor() : ground.FootingAt(position.x, position.z);
    state = ground.IsAfloat(position) ? PLAYER_ST_SWIM : PLAYER_ST_STAND;
}

std::optional<House::Door> Stroller::DoorAhead() const {
    if (!runs) return {};
    return detours.DoorAhead({position.x, position.z});
}

void Stroller::Stroll(float seconds, const Ground& ground) {
    constexpr float stretch = 14;
    if (!hasRoad) return;
    clock += seconds;
    const Gait& gait = gaits[static_cast<size_t>(clock / secondsOfAGait) % std::size(gaits)];
    state = gait.state;

    // Past 14 metres on either side he is sent back: at 14.1 `outwards` becomes false. As `along`
    // stands still while he turns, asking again in the next step gives the same answer.
    if (std::abs(along) > stretch) outwards = along < 0;
    const float wanted = road.yaw + (outwards ? 0 : 180);
    yaw = engine::MoveTowardsAngle(yaw, wanted, 360 * seconds);
    // He turns on the spot.
    if (std::abs(engine::DeltaAngle(yaw, wanted)) < 1) along += (outwards ? gait.speed : -gait.speed) * seconds;
    // Computed anew from the spot each time, so errors do not add up and he cannot drift off the
    // road.
    position = road.position + engine::FromEuler(0, road.yaw, 0) * engine::Forward * along;
    position.y = ground.HeightAt(position.x, position.z);
}

} // namespace practice
