/*
 * Drops crates of loot at the seconds that the fight's configuration sets. Each passing second is
 * counted and compared with the triggers, and each crate due gets a place inside the safe circle
 * and a package drawn by weight. DropCrate lays the parcel and announces it.
 */
#include "practice/match/rules/island/AirDrops.h"

#include "practice/DrawByWeight.h"
#include "practice/match/rules/island/Zone.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace practice {

namespace {

Row<fbs::FightConfig> DropConfig() { return StaticDataManager::instance().GetFightSceneConfig(); }

} // namespace

AirDrops::AirDrops(Match& match, bool held) : held(held), match(match), random(match.RandomOfItsOwn("drops")) {
    match.secondPassed.Add(this, &AirDrops::DropWhatIsDue);
}

void AirDrops::DropWhatIsDue() {
    // While held, the seconds are not counted either, so the schedule waits instead of catching
    // up.
    if (held) return;
    for (int32_t due = CratesDueAt(++secondsCounted); due > 0; --due) Drop(ChoosePlace());
}

Vec2 AirDrops::ChoosePlace() {
    const Zone::Circle& safe = match.The<Zone>().Safe();
    std::vector<Ground::Spot> spots = match.ground.drops;
    // Works on a copy, so the ground keeps its spots for later, when the circle is another.
    std::erase_if(spots, [&](const Ground::Spot& spot) { return !safe.Contains(spot.position); });
    // With no spot left inside, any point of the circle will do.
    if (spots.empty()) return safe.center + random.InDisc() * safe.radius;
    const Vec3 place = spots[random.Int(0, static_cast<int32_t>(spots.size()))].position;
    // Two at one spot do not land in each other.
    return Vec2(place.x, place.z) + random.InDisc() * 3.0f;
}

int32_t AirDrops::Drop(Vec2 place, float secondsOfFall) {
    const Row package = DrawByWeight(Each(DropConfig()->AirDropPackage()), &fbs::AirDropPackage::Probability, random);
    return DropCrate(match, package, place, secondsOfFall);
}

int32_t CratesDueAt(int32_t second) {
    int32_t due = 0;
    for (const fbs::AirDropTrigger* trigger : Each(DropConfig()->AirDropTrigger())) {
        // Triggers of the same second add up: counts of 1 and 2 at second 120 make 3 crates.
        if (trigger->GameStartTime() == second) due += trigger->DropCount();
    }
    return due;
}

int32_t DropCrate(Match& match, Row<fbs::AirDropPackage> package, Vec2 place, float secondsOfFall) {
    std::vector<Goods> content;
    for (const auto* item : Each(package->DropItem())) content.push_back({item->Rid(), item->Count()});
    const Vec3 ground(place.x, match.ground.HeightAt(place.x, place.y), place.y);
    pb::AirDropEventDTO drop;
    // The parcel lies on the ground at once, before the fall is over. The event carries its uid,
    // so that clients can tie the falling crate to it.
    drop.set_parceluid(match.The<Loot>().LayParcel(DropConfig()->AirDropPackageRid(), content, ground));
    drop.set_x(place.x);
    drop.set_z(place.y);
    drop.set_droptime(secondsOfFall);
    match.scene.airDropEvent = drop;
    match.news.OfScene(match.scene.airDropEvent);
    return drop.parceluid();
}

} // namespace practice
