#include "practice/match/rules/island/Plane.h"

#include "practice/match/Commands.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace practice {

namespace {

// So many stay aboard until the person jumps, and come down near him. His team mates are the first of them.
constexpr size_t companions = 7;

} // namespace

Plane::Plane(Match& match) : match(match), flight(Flight::Across(match.random)) {
    match.account.zones.Begin({.planeStartPos = flight.from,
                               .planeEndPos = flight.to,
                               .planeCurrentPos = flight.from,
                               .forceParachutePos = flight.lastChance});
    match.Person().Put(flight.from, 0);
    PlaceOthers();
    match.showing.Add(this, &Plane::Show);
    match.secondPassed.Add(this, &Plane::OpenTheDoor);
    OnCommand(match, fb::CMDType::PARACHUTING, [](Match& match, Fighter& sender) {
        if (match.IsPerson(sender)) match.The<Plane>().Jump();
    });
}

void Plane::PlaceOthers() {
    const std::vector<Ground::Spot>& roads = match.ground.vehicles;
    size_t placed = 0;
    for (auto& [uid, fighter] : match.fighters) {
        if (match.IsPerson(fighter)) continue;
        const Ground::Spot& road = roads.at(match.random.Int(0, static_cast<int32_t>(roads.size())));
        fighter.stroller.emplace(road, match.random.Float(0, 30));
        fighter.Put(road.position, road.yaw);
        fighter.record->gameStatus = placed++ >= companions;
    }
}

void Plane::Show() {
    match.account.zones->planeCurrentPos = flight.At(match.SecondsRun());
    match.account.zones.ShowTo(*match.Link());
}

void Plane::OpenTheDoor() {
    constexpr float secondsToTheCoast = 4;
    auto& zones = match.account.zones;
    if (zones->allowParachute || match.SecondsRun() < secondsToTheCoast) return;
    zones->allowParachute = true;
    match.news.Of(zones);
}

void Plane::Jump() {
    FightScenePM& scene = match.scene;
    if (scene.isHostPlayerSpawned || !match.account.zones->allowParachute) return;
    Vec3 from = flight.At(match.SecondsRun());
    if (shortcut) from = {shortcut->x, match.ground.HeightAt(shortcut->x, shortcut->y) + 45, shortcut->y};
    scene.playerSpawnPoint = from;
    match.news.OfScene(scene.playerSpawnPoint);

    Fighter& person = match.Person();
    person.Put(from, 0);
    person.frameOfPlacing = match.Frame();
    person.record->gameStatus = 1;
    match.SetState(person, fb::PlayerState::PLAYER_ST_PARACHUTING);
    JumpAlong(from);
    scene.isHostPlayerSpawned = true;
    match.news.OfScene(scene.isHostPlayerSpawned);
}

void Plane::JumpAlong(Vec3 from) {
    std::vector<Ground::Spot> roads = match.ground.vehicles;
    std::ranges::sort(roads, {}, [from](const Ground::Spot& road) { return glm::distance(road.position, from); });
    size_t out = 0;
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.record->gameStatus || !fighter.stroller) continue;
        const Vec3 beside = FromEuler(0, 360.0f * static_cast<float>(out) / companions, 0) * Forward * 12.0f;
        fighter.stroller->JumpFrom(from + beside, roads.at(out++ % roads.size()));
        fighter.record->gameStatus = 1;
        match.SetState(fighter, fighter.stroller->state);
    }
}

} // namespace practice
