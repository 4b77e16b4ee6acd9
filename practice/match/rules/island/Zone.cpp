#include "practice/match/rules/island/Zone.h"

#include "practice/match/rules/fighting/Damage.h"
#include "practice/match/titan/Titans.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

Row<fbs::FightConfig> ZoneConfig() { return StaticDataManager::instance().GetFightSceneConfig(); }

} // namespace

Zone::Zone(Match& match, bool held) : held(held), match(match), random(match.RandomOfItsOwn("zone")) {
    const Vec2 corner(ZoneConfig()->SafeZoneRectangleX1(), ZoneConfig()->SafeZoneRectangleY1());
    const Vec2 opposite(ZoneConfig()->SafeZoneRectangleX2(), ZoneConfig()->SafeZoneRectangleY2());
    from = safe = {(corner + opposite) / 2.0f, glm::distance(corner, opposite)};
    match.showing.Add(this, [this](Person&) { Describe(); });
    match.ticked.Add(this, &Zone::Advance);
    match.secondPassed.Add(this, &Zone::Correct);
    match.secondPassed.Add(this, &Zone::Poison);
    match.secondPassed.Add(this, &Zone::SendBotsInside);
}

Row<fbs::SafeZone> Zone::RowOf(int32_t number) const {
    const auto& rows = Each(ZoneConfig()->SafeZone());
    return number >= 1 && std::cmp_less_equal(number, rows.size()) ? rows[static_cast<uint32_t>(number - 1)] : nullptr;
}

float Zone::SecondsOfShrinking() const {
    const float speed = RowOf(stage)->PoisonSpeed();
    return speed > 0 ? (from.radius - safe.radius) / speed : 0;
}

bool Zone::IsShrinking() const { return match.zones->safeZoneShrinkStart && secondsShrunk < SecondsOfShrinking(); }

Zone::Circle Zone::Edge() const {
    const float progress = SecondsOfShrinking() > 0 ? secondsShrunk / SecondsOfShrinking() : 1;
    return {Lerp(from.center, safe.center, progress), Lerp(from.radius, safe.radius, progress)};
}

// ---- The stages

void Zone::Advance(float seconds) {
    if (IsShrinking()) {
        secondsShrunk += seconds;
    } else if (match.zones->safeZoneShrinkStart) {
        if (!held) Begin(stage + 1);
    } else if (!held) {
        secondsWaited += seconds;
        const int32_t wait = stage ? RowOf(stage)->IntervalTime() : ZoneConfig()->SafeZoneStartWaitingTime();
        if (secondsWaited >= static_cast<float>(wait)) stage ? Shrink() : Begin(1);
    }
}

void Zone::Begin(int32_t next, std::optional<Vec2> center) {
    const Row row = RowOf(next);
    if (!row) return;
    stage = next;
    from = {center.value_or(safe.center), static_cast<float>(row->PoisonRadius())};
    safe.radius = static_cast<float>(row->Radius());
    safe.center = center ? *center : DryCenterNear(from.center, from.radius - safe.radius);
    secondsWaited = secondsShrunk = 0;

    auto& zones = match.zones;
    Describe();
    match.news.Of(zones, {&zones->safeZoneStep});
    zones->safeZoneShrinkStart = false;
    match.news.Of(zones, {&zones->safeZoneShrinkStart});
}

Vec2 Zone::DryCenterNear(Vec2 center, float reach) {
    for (int32_t attempt = 0; attempt < 30; ++attempt) {
        const Vec2 there = center + random.InDisc() * reach * 0.8f;
        if (match.ground.HeightAt(there.x, there.y) > ZoneConfig()->SwimHeight() + 5) return there;
    }
    return center;
}

void Zone::Shrink() {
    auto& zones = match.zones;
    zones->safeZoneShrinkStart = stage > 0;
    match.news.Of(zones, {&zones->safeZoneShrinkStart});
}

void Zone::Describe() {
    if (stage == 0) return;
    pb::SafeZoneStepDTO step;
    step.set_safezonestep(stage);
    step.set_safezonecenterx(safe.center.x);
    step.set_safezonecentery(safe.center.y);
    step.set_poisonzonecenterx(from.center.x);
    step.set_poisonzonecentery(from.center.y);
    step.set_ticktime(secondsShrunk);
    step.set_waitelapsedtime(secondsWaited);
    match.zones->safeZoneStep = step;
}

// A client takes this for the start of the shrinking too.
void Zone::Correct() {
    if (!IsShrinking()) return;
    pb::SafeZoneSyncDTO sync;
    sync.set_safezonestep(stage);
    sync.set_elapsedtime(secondsShrunk);
    auto& zones = match.zones;
    zones->safeZoneSync = sync;
    match.news.Of(zones, {&zones->safeZoneSync});
}

// ---- Those who are outside

void Zone::Poison() {
    const Circle edge = Edge();
    for (auto& [uid, fighter] : match.fighters) {
        if (!fighter.record->gameStatus || edge.Contains(fighter.Position())) continue;
        const bool inTitan = match.The<Titans>().DrivenBy(fighter);
        Hurt(match, fighter,
             {.damage = inTitan ? static_cast<float>(RowOf(stage)->PoisonDamageTitan()) : RowOf(stage)->PoisonDamage(),
              .cause = pb::KILL_BY_POISON_ZONE,
              .shownAs = pb::HIT_TYPE_POSION_DAMAGE});
    }
}

// To a road if there is one, since the server knows no other place to stroll.
void Zone::SendBotsInside() {
    const Circle well{safe.center, safe.radius * 0.85f + 1};
    for (auto& [uid, bot] : match.fighters) {
        if (!bot.stroller || !bot.CanAct() || bot.IsInTheAir() || well.Contains(bot.stroller->Home())) continue;
        std::vector<Ground::Spot> roads = match.ground.vehicles;
        std::erase_if(roads, [&](const Ground::Spot& road) { return !well.Contains(road.position); });
        if (std::ssize(roads) > 3) {
            bot.stroller->RunTo(roads[random.Int(0, static_cast<int32_t>(roads.size()))], true);
        } else {
            const Vec2 there = DryCenterNear(safe.center, safe.radius);
            bot.stroller->RunTo({{there.x, match.ground.HeightAt(there.x, there.y), there.y}}, false);
        }
    }
}

} // namespace practice
