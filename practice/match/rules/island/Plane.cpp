#include "practice/match/rules/island/Plane.h"

#include "practice/match/Commands.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

namespace {

// So many bots stay aboard until somebody jumps, and come down near him. The mates of people are always among them.
constexpr size_t companions = 7;

} // namespace

Plane::Plane(Match& match) : match(match), flight(Flight::Across(match.random)) {
    match.zones.Begin({.planeStartPos = flight.from,
                       .planeEndPos = flight.to,
                       .planeCurrentPos = flight.from,
                       .forceParachutePos = flight.lastChance});
    for (const auto& person : match.people) person->fighter.Put(flight.from, 0);
    PlaceOthers();
    match.showing.Add(this, &Plane::Show);
    match.ticked.Add(this, [this](float) { Carry(); });
    match.secondPassed.Add(this, &Plane::OpenTheDoor);
    OnCommand(match, fb::CMDType::PARACHUTING, [](Match& match, Fighter& sender) {
        if (sender.person) match.The<Plane>().Jump(*sender.person);
    });
}

void Plane::PlaceOthers() {
    const std::vector<Ground::Spot>& roads = match.ground.vehicles;
    size_t placed = 0;
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.person) continue;
        const Ground::Spot& road = roads.at(match.random.Int(0, static_cast<int32_t>(roads.size())));
        fighter.stroller.emplace(road, match.random.Float(0, 30));
        fighter.Put(road.position, road.yaw);
        fighter.record->gameStatus = placed++ >= companions && !HasPeople(fighter.record->myTeamIndex);
    }
}

bool Plane::HasPeople(int32_t teamIndex) const {
    return std::ranges::any_of(match.people,
                               [&](const auto& person) { return person->fighter.record->myTeamIndex == teamIndex; });
}

void Plane::Show(Person& person) {
    const Vec3* exit = exits.Find(person.fighter.Uid());
    match.scene.isHostPlayerSpawned = exit != nullptr;
    match.scene.playerSpawnPoint = exit ? Position(*exit) : Position();
    match.zones->planeCurrentPos = flight.At(match.SecondsRun());
}

// The others see where they are. At the end of the way even those have to jump who are away, unless only they are left.
void Plane::Carry() {
    const float now = match.SecondsRun();
    for (const auto& person : match.people) {
        if (person->fighter.record->gameStatus) continue;
        person->fighter.Put(flight.At(std::min(now, flight.seconds)), 0);
        if (now > flight.seconds && match.people.size() > 1) Jump(*person);
    }
}

void Plane::OpenTheDoor() {
    constexpr float secondsToTheCoast = 4;
    auto& zones = match.zones;
    if (zones->allowParachute || match.SecondsRun() < secondsToTheCoast) return;
    zones->allowParachute = true;
    match.news.Of(zones);
}

void Plane::Jump(Person& person) {
    Fighter& fighter = person.fighter;
    if (fighter.record->gameStatus || !match.zones->allowParachute) return;
    Vec3 from = flight.At(match.SecondsRun());
    if (shortcut) from = {shortcut->x, match.ground.HeightAt(shortcut->x, shortcut->y) + 45, shortcut->y};
    exits[fighter.Uid()] = from;
    match.scene.playerSpawnPoint = from;
    match.news.To(person, match.fight, match.scene.playerSpawnPoint);

    fighter.Put(from, 0);
    fighter.frameOfPlacing = match.Frame();
    fighter.record->gameStatus = 1;
    match.SetState(fighter, fb::PlayerState::PLAYER_ST_PARACHUTING);
    JumpAlong(fighter, from);
    match.scene.isHostPlayerSpawned = true;
    match.news.To(person, match.fight, match.scene.isHostPlayerSpawned);
}

void Plane::JumpAlong(const Fighter& first, Vec3 from) {
    std::vector<Ground::Spot> roads = match.ground.vehicles;
    std::ranges::sort(roads, {}, [from](const Ground::Spot& road) { return glm::distance(road.position, from); });
    size_t out = 0;
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.record->gameStatus || !fighter.stroller) continue;
        if (fighter.IsEnemyOf(first) && HasPeople(fighter.record->myTeamIndex)) continue;
        const Vec3 beside = FromEuler(0, 360.0f * static_cast<float>(out) / companions, 0) * Forward * 12.0f;
        fighter.stroller->JumpFrom(from + beside, roads.at(out++ % roads.size()));
        fighter.record->gameStatus = 1;
        match.SetState(fighter, fighter.stroller->state);
    }
}

} // namespace practice
