/*
 * Lays out the loot of a match and keeps what lies in the world, openly or in parcels. Scatter
 * draws goods by weight for shuffled spots, then ArmHouses sees to it that houses with a suitable
 * spot have a firearm downstairs. During the match, others lay things down with the Lay functions,
 * and pick up by asking FindFor and then calling Take. Things go by their uid, and the rounds of
 * firearms that were put down are kept under it in `magazines`.
 */
#include "practice/match/rules/belongings/Loot.h"

#include "practice/Refuse.h"
#include "practice/match/rules/fighting/Firearm.h"

#include "data/FileSystem.h"
#include "data/PackedFile.h"
#include "data/StaticDataManager.h"
#include "engine/base/Faults.h"
#include "protocol/FlatMessage.h"

#include "battle_generated.h"
#include "economy_generated.h"

namespace practice {

namespace {

// Each entry of ItemSpawnPoint as often as its weight says. Only a server reads that table.
std::vector<Goods> LotsOfLoot() {
    const std::vector<uint8_t> file =
        FileSystem::ReadFile(FileSystem::PackedPath("staticdata/ItemSpawnPointList_FBS.flat"))
            .value_or(std::vector<uint8_t>());
    const std::vector<uint8_t> bytes = UnpackFile(file).value_or(std::vector<uint8_t>());
    const Row table = VerifiedRoot<fbs::ItemSpawnPointList_FBS>(bytes);
    if (!table) Faults::Report("the table ItemSpawnPoint cannot be read");
    std::vector<Goods> lots;
    for (const fbs::ItemSpawnPoint* kind : Each(table->DataList())) {
        for (const fbs::SpawnPointData* entry : Each(kind->SpawnData())) {
            // An entry of weight 3 is in the list three times, so an even draw picks it three
            // times as often as one of weight 1. The clamp keeps a negative weight from becoming a
            // huge number of copies.
            lots.insert(lots.end(), std::clamp(entry->Weight(), 0, 1000), {entry->Rid(), std::max(entry->Count(), 1)});
        }
    }
    return lots;
}

} // namespace

void Loot::Scatter(int32_t items) {
    const std::vector<Goods> lots = LotsOfLoot();
    // A copy, because it is shuffled below while the ground keeps its own order.
    std::vector<Ground::Spot> spots = match.ground.indoorLoot;
    spots.insert(spots.end(), match.ground.outdoorLoot.begin(), match.ground.outdoorLoot.end());
    if (items <= 0 || lots.empty() || spots.empty()) return;
    const auto upTo = [this](size_t end) {
        // The end itself must not be drawn, since the results serve as indices.
        return static_cast<size_t>(match.random.Int(0, static_cast<int32_t>(end)));
    };
    // Swaps each place, from the back, with a random one at or before it, which makes all orders
    // equally likely.
    for (size_t i = spots.size(); i > 1; --i) std::swap(spots[i - 1], spots[upTo(i)]);

    // No spot gets a second thing before each has one, and that lies to another side.
    for (size_t i = 0; std::cmp_less(match.scene.spawnItems.Count(), items); ++i) {
        // With 10 spots, i = 23 is the spot with index 3 in the third round.
        const Ground::Spot& spot = spots[i % spots.size()];
        // The division is one of whole numbers and gives the round, so 23 / 10 is 2 and turns this
        // thing by 280 degrees from the spot's own yaw.
        const Quat side = FromEuler(0, spot.yaw + 140 * static_cast<float>(i / spots.size()), 0);
        const Goods goods = lots[upTo(lots.size())];
        Lay(goods, spot.position + side * Forward * 0.3f);
        // The rounds count as things too, so the loop may end with one more than was asked for.
        LayRoundsFor(goods.rid, spot.position + side * Vec3(0.3f, 0, -0.1f));
    }
    // Comes last, since it looks at what already lies in each house.
    ArmHouses(lots);
}

void Loot::LayRoundsFor(int32_t firearmRid, Vec3 position) {
    const std::optional<Firearm> firearm = Firearm::Of(firearmRid);
    if (firearm && firearm->bulletRid) Lay(firearm->Boxes(2), position);
}

void Loot::ArmHouses(const std::vector<Goods>& lots) {
    constexpr float largestHouse = 60, storey = 2;
    const auto isDownstairsIn = [this](const Ground::Outline& house, Vec3 place) {
        // The distance is measured from the first corner of the outline. It is cheap to compute
        // and spares the fuller test for places that are far away.
        const Vec2 from = house.front(), to(place.x, place.z);
        return glm::distance(from, to) < largestHouse && Ground::IsWithin(house, to) &&
               place.y - match.ground.HeightAt(to.x, to.y) < storey;
    };
    std::vector<int32_t> firearms;
    for (const Goods& goods : lots) {
        // Repeated entries stay repeated, so firearms keep their weights in the draw below.
        if (Firearm::Of(goods.rid)) firearms.push_back(goods.rid);
    }
    if (firearms.empty()) return;
    // A generator of its own, so these draws take nothing from the one that the rest of the match
    // uses.
    Random dice = match.RandomOfItsOwn("houses");
    for (const Ground::Outline& house : match.ground.outlines) {
        SpawnItemPM* other = nullptr;
        bool isArmed = false;
        for (const auto& [uid, item] : match.scene.spawnItems) {
            if (!isDownstairsIn(house, *item->pos)) continue;
            // One firearm is enough for the whole house. `other` ends up as the last thing found
            // in it.
            isArmed |= Firearm::Of(item->rid).has_value();
            other = item.get();
        }
        const auto spot = std::ranges::find_if(
            match.ground.indoorLoot, [&](const Ground::Spot& each) { return isDownstairsIn(house, each.position); });
        // A house without an indoor spot downstairs is left as it is.
        if (isArmed || spot == match.ground.indoorLoot.end()) continue;
        // Only an empty house gets an additional thing, laid without content and filled in below.
        // Otherwise the thing found there is turned into a firearm.
        if (!other) other = match.scene.spawnItems.Get(Lay({}, spot->position)).get();
        other->rid = firearms[static_cast<size_t>(dice.Int(0, static_cast<int32_t>(firearms.size())))];
        other->count = 1;
        LayRoundsFor(other->rid, *other->pos + Vec3(0.2f, 0, 0.2f));
    }
}

int32_t Loot::Lay(Goods goods, Vec3 position) {
    // Goods that already have a uid keep it, so that a firearm still finds its rounds.
    const int32_t uid = goods.uid ? goods.uid : match.NewUid();
    match.scene.spawnItems[uid] = MakeShared<SpawnItemPM>(uid, goods.rid, goods.count, position);
    match.news.OfItem(uid);
    return uid;
}

void Loot::LayBeside(const Fighter& fighter, Goods goods) {
    // No farther than his body keeps the walls away.
    const Vec2 aside = match.random.InDisc() * 0.3f;
    Lay(goods, fighter.Position() + Vec3(aside.x, 0, aside.y));
}

int32_t Loot::LayParcel(int32_t rid, const std::vector<Goods>& content, Vec3 position) {
    const auto parcel = MakeShared<SpawnParcelPM>(SpawnParcelPM{.uid = match.NewUid(), .rid = rid, .pos = position});
    for (const Goods& goods : content) {
        // The same holds inside a parcel: a firearm of somebody who carried it keeps its rounds.
        const int32_t uid = goods.uid ? goods.uid : match.NewUid();
        parcel->items.Add(uid, MakeShared<ParcelItemPM>(uid, goods.rid, goods.count));
    }
    // The parcel joins the scene and is told only when it is full.
    match.scene.spawnParcels.Add(parcel->uid, parcel);
    match.news.OfParcel(parcel->uid);
    return parcel->uid;
}

std::optional<Goods> Loot::Find(Source source) const {
    const auto goodsOf = [](const auto& item) {
        return item ? std::optional(Goods{item->rid, item->count, item->uid}) : std::nullopt;
    };
    // A parcel of 0 means that the thing lies openly. Whatever has gone in the meantime gives
    // none.
    if (!source.parcel) return goodsOf(match.scene.spawnItems.Get(source.uid));
    const Shared<SpawnParcelPM> parcel = match.scene.spawnParcels.Get(source.parcel);
    return parcel ? goodsOf(parcel->items.Get(source.uid)) : std::nullopt;
}

std::optional<Goods> Loot::FindFor(const Fighter& fighter, Source source) const {
    // Generous, since the server knows where he was a moment ago. Heights are the client's business: parcels fall.
    constexpr float reach = 10;
    // Bots and those who cannot act get none without any message. The refusals below need the
    // account of a person.
    if (!fighter.CanAct() || !fighter.person) return {};
    const std::optional<Goods> goods = Find(source);
    if (!goods) {
        Refuse(fighter.person->account, &fbs::ErrorMapping::ItemNotExist);
        return {};
    }
    // Both lookups can be followed without a check, because Find has just succeeded with the same
    // source.
    const Position place =
        source.parcel ? match.scene.spawnParcels.Get(source.parcel)->pos : match.scene.spawnItems.Get(source.uid)->pos;
    // A thing without a known place counts as lying at his feet, and so within reach.
    const Vec3 way = place.value_or(fighter.Position()) - fighter.Position();
    if (std::hypot(way.x, way.z) <= reach) return goods;
    Refuse(fighter.person->account, &fbs::ErrorMapping::ItemTooFar);
    return {};
}

void Loot::Take(Source source, int32_t count) {
    const auto takeFrom = [&](auto& items) {
        // The thing must exist, so callers look it up first. Taking 5 of 30 leaves 25; taking all
        // or more removes it.
        if ((items.Get(source.uid)->count -= count) <= 0) items.Remove(source.uid);
    };
    if (!source.parcel) {
        takeFrom(match.scene.spawnItems);
        return match.news.OfItem(source.uid);
    }
    const Shared<SpawnParcelPM> parcel = match.scene.spawnParcels.Get(source.parcel);
    takeFrom(parcel->items);
    // Told once for the content, and again below if the parcel itself disappears because nothing
    // is left in it.
    match.news.OfParcel(source.parcel);
    if (parcel->items.Count() > 0) return;
    match.scene.spawnParcels.Remove(source.parcel);
    match.news.OfParcel(source.parcel);
}

} // namespace practice
