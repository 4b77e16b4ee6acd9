/*
 * Lets crates fall and hands out what they hold. Each second DropWhatIsDue asks the timetable and
 * may call Drop, which notes when the crate lands. Each tick Advance offers every landed crate to
 * all pilots, until the parcel is gone from the scene.
 */
#include "practice/match/arena/ArenaDrops.h"

#include "practice/DrawByWeight.h"
#include "practice/match/Commands.h"
#include "practice/match/arena/Arena.h"
#include "practice/match/arena/ArenaSupplies.h"
#include "practice/match/rules/island/AirDrops.h"

#include "data/StaticDataManager.h"

#include "battle_generated.h"

namespace practice {

ArenaDrops::ArenaDrops(Match& match, bool held) : match(match), held(held), random(match.RandomOfItsOwn("drops")) {
    // A client's own wish to pick from a parcel does nothing here, as the contents are given out
    // by Advance alone.
    OnCommand(match, fb::CMDType::PICK_PARCEL, [](Match&, Fighter&) {});
    match.secondPassed.Add(this, &ArenaDrops::DropWhatIsDue);
    match.ticked.Add(this, [this](float) { Advance(); });
}

void ArenaDrops::DropWhatIsDue() {
    const std::vector<Ground::Spot>& spots = match.ground.drops;
    // The order matters: while drops are held, or the ground has no spots for them, the seconds
    // are not counted either. The count goes up before it is used, so the first question is for
    // second 1.
    if (held || spots.empty() || CratesDueAt(++secondsCounted) == 0) return;
    const Vec3 place = spots[random.Int(0, static_cast<int32_t>(spots.size()))].position;
    Drop(Vec2(place.x, place.z) + random.InDisc() * 2.0f);
}

void ArenaDrops::Drop(Vec2 place, float secondsOfFall) {
    const Row package = DrawByWeight(Each(StaticDataManager::instance().GetFightSceneConfig()->AirDropPackageTitan()),
                                     &fbs::AirDropPackage::Probability, random);
    // A crate dropped at second 100 with a fall of 10 can be opened from second 110 on. If the
    // draw gives no package, nothing falls and nothing is noted.
    if (package) landings[DropCrate(match, package, place, secondsOfFall)] = match.SecondsRun() + secondsOfFall;
}

void ArenaDrops::Advance() {
    for (const auto& [uid, landing] : landings) {
        if (match.SecondsRun() < landing) continue;
        for (Fighter* pilot : match.The<Arena>().Pilots()) Offer(uid, *pilot);
        if (!match.scene.spawnParcels.Contains(uid)) landings.Remove(uid);
    }
}

void ArenaDrops::Offer(int32_t parcelUid, Fighter& pilot) {
    constexpr float reach = 4;
    // Looked up anew for each pilot, because one before him in the same tick may have taken the
    // last item.
    const Shared<SpawnParcelPM> parcel = match.scene.spawnParcels.Get(parcelUid);
    if (!parcel || !pilot.CanAct() || glm::distance(pilot.Position(), *parcel->pos) > reach) return;
    for (const auto& [uid, item] : parcel->items) {
        if (!match.The<ArenaSupplies>().Use(pilot, item->rid, *parcel->pos)) continue;
        // One item for each pilot and tick. Leaving here also means that the loop does not go on
        // over items that Take has just changed. Items of no use to him stay for others.
        return match.The<Loot>().Take({uid, parcelUid}, 1);
    }
}

} // namespace practice
