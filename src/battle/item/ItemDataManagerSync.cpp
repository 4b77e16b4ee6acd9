// The items that the server has put on the ground.

#include "battle/item/ItemDataManager.h"

#include "battle/item/data/JovPackageData.h"
#include "battle/item/loot/CommonUtility.h"
#include "battle/item/loot/JovPackageBase.h"
#include "battle/projectile/grenade/JovBaseGrenade.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <unordered_set>

namespace varno {

namespace {

// The server may leave the place out; then the map's place for that uid counts.
Vec3 PlaceOf(const SpawnItemPM& record) {
    return record.pos ? *record.pos : ItemDataManager::GetSpawnItemPosition(record.uid);
}

// All uids that SyncItemEnitiy must leave lying. Boxes of ammunition have uids of their own,
// inside the item records and in a list apart, and would be swept away if they were missing here.
// Parcels are not included.
std::unordered_set<int32_t> UidsOnTheGround(const FightScenePM& scene) {
    std::unordered_set<int32_t> uids;
    for (const auto& [uid, record] : scene.spawnItems) {
        uids.insert(uid);
        uids.insert(record->bulletUIds->begin(), record->bulletUIds->end());
    }
    for (const pb::BulletItemDTO& boxes : scene.spawnBullets->bullets()) {
        uids.insert(boxes.bulletuids().begin(), boxes.bulletuids().end());
    }
    return uids;
}

} // namespace

Ref<ItemEntity> ItemDataManager::PutOnGround(const SpawnItemPM& record) {
    // Without a uid nobody could ever take it away again.
    if (record.uid < 1) return {};
    // All but weapons are interchangeable, so any parked item of the rid will do. Titan weapons
    // have other types and go this way too, as does an unknown rid, which yields none.
    if (GetItemTypeFromRid(record.rid) != E_WEAPON) {
        return GetFromRecycleRid(record.rid, record.uid, record.count, PlaceOf(record));
    }
    Ref<ItemEntity> weapon = GetFromRecycleUid(record.uid, PlaceOf(record));
    // Whoever drops it may have had it from the start, or have found it far from here.
    if (!weapon) {
        // May return a weapon that is known but was never parked, or a new one. OnUse then brings
        // either into the world at the record's place.
        weapon = SpawnItem(record.uid, record.rid, record.count, PlaceOf(record));
        if (!weapon) return {};
        weapon->OnUse(record.uid, PlaceOf(record));
    }
    weapon->miCount = record.count;
    return weapon;
}

void ItemDataManager::TakeOffGround(const Ref<ItemEntity>& item) {
    // Weapons must be asked about first: on the stack of its rid a weapon would lose its uid to
    // the next one that appears.
    if (ItemAs<JovBaseCombatWeapon>(item)) return RecycleUid(item);
    const Ref<JovBaseGrenade> grenade = ItemAs<JovBaseGrenade>(item);
    // A grenade that is in somebody's hand stays as it is. Null passes both casts and is ignored
    // by RecycleRid.
    if (!grenade || !grenade->IsHanded()) RecycleRid(item);
}

Ref<JovPackageBase> ItemDataManager::PutParcel(const SpawnParcelPM& record, Vec3 pos) {
    for (const auto& [key, content] : record.items) {
        // Contents that are no weapons, or are not known here, give null and are skipped.
        const Ref<JovBaseCombatWeapon> weapon = GetItemEntity<JovBaseCombatWeapon>(content->uid);
        if (!weapon) continue;
        // Off its bearer first, then its accessories off the weapon, and only then is it parked.
        weapon->UnAttach();
        if (const auto firearm = ItemAs<JovBaseHotWeapon>(weapon)) firearm->UnAttachComponentAll();
        RecycleUid(weapon);
    }
    // Tested after the loop, so the weapons are taken from their bearers even when the parcel
    // itself cannot be shown.
    if (record.uid < 1) return {};
    return ItemAs<JovPackageBase>(GetFromRecycleRid(record.rid, record.uid, 1, pos));
}

void ItemDataManager::PutParcelDown(const SpawnParcelPM& record) {
    const Vec3 pos = record.pos ? *record.pos : Vec3();
    if (record.rid == JovPackageData::mAirDropRid) {
        const Vec3 ground = JovPackageBase::GroundBelowSky(pos);
        // Raised by half its size: with ground at height 10 and a half size of 1 the crate is
        // placed at 11.
        const Ref<JovPackageBase> crate = PutParcel(record, ground + Up * JovPackageBase::mfAirDropHalfSize);
        if (crate) crate->OnCompleteAirSupply();
    } else if (const Ref<JovPackageBase> parcel = PutParcel(record, pos)) {
        // From the height of a knee: a search that begins at the dead man's soles may begin inside the floor.
        parcel->DropDownPackage(pos, CommonUtility::GetTerrainPosition(pos, -0.5f), 0);
    }
}

// Clears away before it puts down, so items that have just been parked can serve again for the
// records that follow.
void ItemDataManager::SyncItemEnitiy() {
    const FightScenePM& scene = *Models().FightScenePM();
    const std::unordered_set<int32_t> alive = UidsOnTheGround(scene);
    for (const auto& [uid, item] : mItemEntityMap) {
        // Parcels on the ground go too, as their uids are not in the set. The last loop puts them
        // down afresh from their records.
        if (!alive.contains(uid)) TakeOffGround(item);
    }
    for (const auto& [uid, record] : scene.spawnItems) {
        const Ref<ItemEntity> item = GetItemEntity(uid);
        if (!item) {
            PutOnGround(*record);
            continue;
        }
        item->miCount = record->count;
        // Only a firearm is moved to the record's place. Anything else that is already here keeps
        // its position and just gets the new count.
        if (ItemAs<JovBaseHotWeapon>(item)) item->Drop(PlaceOf(*record));
    }
    // Last, because PutParcel parks weapons, and one that lies in a parcel must not be left on the
    // ground by the loop above.
    for (const auto& [uid, record] : scene.spawnParcels) PutParcelDown(*record);
}

} // namespace varno
