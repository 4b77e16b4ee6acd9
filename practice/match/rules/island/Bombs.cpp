#include "practice/match/rules/island/Bombs.h"

#include "practice/match/rules/fighting/Blast.h"
#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/titan/Titans.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

// Enough to run out from its middle.
constexpr float secondsOfWarning = 20;
constexpr float secondsBetweenBombs = 0.8f;

Row<fbs::FightConfig> BombConfig() { return StaticDataManager::instance().GetFightSceneConfig(); }

} // namespace

Bombs::Bombs(Match& match, bool held)
    : held(held), match(match), random(match.RandomOfItsOwn("bombs")),
      secondsToNextArea(static_cast<float>(BombConfig()->BombZoneStartWaitingTime())) {
    match.ticked.Add(this, &Bombs::Advance);
}

void Bombs::Advance(float seconds) {
    nextBomb.Advance(seconds);
    if (held || (secondsToNextArea -= seconds) > 0 || nextBomb.Runs()) return;
    secondsToNextArea = static_cast<float>(BombConfig()->BombZoneIntervalTime());
    AnnounceNearSomebody();
}

// Anywhere on so large an island, nobody would ever hear them.
void Bombs::AnnounceNearSomebody() {
    std::vector<Vec3> places;
    for (const auto& [uid, fighter] : match.fighters) {
        if (fighter.CanAct()) places.push_back(fighter.Position());
    }
    if (places.empty()) return;
    const Vec3 place = places[random.Int(0, static_cast<int32_t>(places.size()))];
    Announce(Vec2(place.x, place.z) + random.InDisc() * (2 * static_cast<float>(BombConfig()->BombZoneRadius())));
}

void Bombs::Announce(Vec2 center) {
    pb::BombZoneDTO area;
    area.set_bombzonecenterx(center.x);
    area.set_bombzonecentery(center.y);
    Tell(area);
    nextBomb.Start(secondsOfWarning, [this, center] { DropNext(center, BombConfig()->BombCount()); });
}

void Bombs::Tell(const pb::BombZoneDTO& area) {
    auto& zones = match.zones;
    zones->bombZoneStep = area;
    match.news.Of(zones, {&zones->bombZoneStep});
}

void Bombs::DropNext(Vec2 center, int32_t left) {
    if (left <= 0) return Tell({});
    Drop(center + random.InDisc() * static_cast<float>(BombConfig()->BombZoneRadius()));
    nextBomb.Start(secondsBetweenBombs, [this, center, left] { DropNext(center, left - 1); });
}

void Bombs::Drop(Vec2 place) {
    pb::BombDamageEventDTO bomb;
    bomb.set_bombcenterx(place.x);
    bomb.set_bombcentery(place.y);
    auto& zones = match.zones;
    zones->bombDamageEvent = bomb;
    match.news.Of(zones, {&zones->bombDamageEvent});

    const auto radius = static_cast<float>(BombConfig()->BombDamageRadius());
    const Blast blast{.middle = {place.x, match.ground.HeightAt(place.x, place.y), place.y},
                      .damage = static_cast<float>(BombConfig()->BombDamage()),
                      .innerRadius = radius / 3,
                      .radius = radius,
                      .lostAtTheRim = 0.8f};
    Titans& titans = match.The<Titans>();
    const auto strike = [&](Target target, bool isTitan) {
        if (glm::distance(target.Position(), blast.middle) > radius) return;
        const float share = isTitan ? BombConfig()->TitanDamageModifierOfBombZone() : 1;
        Hurt(match, target,
             {.damage = blast.DamageAt(target.Position(), false) * share,
              .cause = pb::KILL_BY_BOMB_ZONE,
              .shownAs = pb::HIT_TYPE_FRAG_GRENADE});
    };
    for (auto& [uid, fighter] : match.fighters) {
        if (fighter.record->gameStatus) strike({.fighter = &fighter}, titans.DrivenBy(fighter));
    }
    for (auto& [uid, titan] : titans.all) {
        if (titans.Empty(uid)) strike({.empty = &titan}, true);
    }
}

} // namespace practice
