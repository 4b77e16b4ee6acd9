/*
 * Turns changes in the server's item and parcel records into things lying in the world, and keeps
 * the map marks and the one smoke for the air-dropped crates. Each handler takes a uid or a
 * message from the event, then asks the models for the record and ItemDataManager for the entity.
 * A crate usually comes in two steps: its parcel record hangs it in the sky, and the announced
 * drop lets it fall and marks it. The list of crates is shared by marking, unmarking and catching
 * up.
 */
#include "game/world/ItemReactions.h"

#include "battle/airdrop/JovAirdropSmoke.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovPackageData.h"
#include "battle/item/loot/JovPackageBase.h"
#include "battle/item/loot/JovSupplyBase.h"
#include "core/events/EventManager.h"
#include "core/values/GlobalDefine.h"
#include "engine/base/Log.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

namespace {

// The uid of the record that came or went; 0 when it is not told.
template<class Record> int32_t UidOfChange(const ProxyModelUpdateEvent& e) {
    // The key in the event goes first; the attached record is asked only when the event carries no
    // key.
    if (!e.curs.empty()) return e.curs[0];
    const Shared<const Record> record = e.attachData.Get<Record>();
    return record ? record->uid : 0;
}

} // namespace

void ItemReactions::Register() {
    // Without this a second Register would listen twice, and one change would be handled twice. It
    // also forgets the crates, so CatchUpWithCrates marks them anew.
    Release();
    subscriptions.Listen(ProxyModelIndex::FightScenePM_spawnItems, this, &ItemReactions::OnItemSpawnOrPickUp);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_spawnItems_count, this, &ItemReactions::OnItemCountChange);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_spawnParcels, this, &ItemReactions::OnParcelSpawnOrPickUp);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_airDropEvent, this, &ItemReactions::OnAirDrop);
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_sceneItemAutoPickTrigger, this,
                         &ItemReactions::OnSceneAutoPickItem);
}

void ItemReactions::Release() {
    subscriptions.Clear();
    crates.clear();
}

void ItemReactions::OnItemSpawnOrPickUp(const ProxyModelUpdateEvent& e) {
    // A change inside a record neither brings nor takes an item. The count has a handler of its
    // own.
    if (e.updateWay == CollectionUpdateWayENUM::Update) return;
    ItemDataManager& items = ItemDataManager::instance();
    const int32_t uid = UidOfChange<SpawnItemPM>(e);
    if (e.updateWay == CollectionUpdateWayENUM::Add) {
        if (const Shared<SpawnItemPM> record = Models().FightScenePM()->spawnItems.Get(uid)) items.PutOnGround(*record);
    } else if (const Ref<ItemEntity> item = items.GetItemEntity(uid)) {
        items.TakeOffGround(item);
    } else {
        Log::Info("Can't Find item: {}", uid);
    }
}

void ItemReactions::OnItemCountChange(const ProxyModelUpdateEvent& e) {
    // An event without a uid, or for an item that has no entity, changes nothing.
    const Ref<ItemEntity> item = e.curs.empty() ? nullptr : ItemDataManager::instance().GetItemEntity(e.curs[0]);
    if (item) item->miCount = e.Value.Get<int32_t>();
}

void ItemReactions::OnParcelSpawnOrPickUp(const ProxyModelUpdateEvent& e) {
    if (e.updateWay == CollectionUpdateWayENUM::Update) return;
    ItemDataManager& items = ItemDataManager::instance();
    const int32_t uid = UidOfChange<SpawnParcelPM>(e);
    if (e.updateWay == CollectionUpdateWayENUM::Remove) {
        // The entity goes before the mark. UnmarkCrate is called for ordinary parcels too: they
        // are not in the list, but the map is still told to erase their uid.
        items.RecycleRid(items.GetItemEntity<JovPackageBase>(uid));
        return UnmarkCrate(uid);
    }
    const Shared<SpawnParcelPM> record = Models().FightScenePM()->spawnParcels.Get(uid);
    if (!record) return;
    if (record->rid != JovPackageData::mAirDropRid) return items.PutParcelDown(*record);
    // It waits up there until its drop is announced.
    items.PutParcel(*record, JovPackageBase::SkyAbove(record->pos ? *record->pos : Vec3()));
}

void ItemReactions::OnAirDrop() {
    const pb::AirDropEventDTO& drop = *Models().FightScenePM()->airDropEvent;
    const Shared<SpawnParcelPM> record = Models().FightScenePM()->spawnParcels.Get(drop.parceluid());
    if (!record) return;
    // One sum tests three numbers, because a NaN or an infinity in one of them makes the sum not
    // finite either.
    if (!std::isfinite(drop.x() + drop.z() + drop.droptime())) return Log::Error("an air drop has no place or time");

    ItemDataManager& items = ItemDataManager::instance();
    const Vec3 start = JovPackageBase::SkyAbove({drop.x(), 0, drop.z()}), end = JovPackageBase::GroundBelowSky(start);
    // The first lookup asks whether the uid is taken at all, the second whether by a package. If
    // something else holds it, the crate is null and we leave, instead of putting a second entity
    // under the same uid.
    const Ref<JovPackageBase> crate = items.GetItemEntity(record->uid)
                                          ? items.GetItemEntity<JovPackageBase>(record->uid)
                                          : items.PutParcel(*record, start);
    if (!crate) return;
    crate->DropDownPackage(start, end, drop.droptime());
    MarkCrate(record->uid, end, drop.droptime());
}

void ItemReactions::MarkCrate(int32_t uid, Vec3 ground, float secondsOfFall) {
    // Keeps each uid once and moves a crate that is announced again to the end, where the owner of
    // the smoke is expected. With 7 and 9 in the list, marking 7 gives 9, 7.
    std::erase(crates, uid);
    crates.push_back(uid);
    if (const Ref<JovAirdropSmoke> smoke = JovGameplayFramework::instance().m_airdropSmoke) {
        smoke->Stop();
        // One who stands right there may have emptied it before it smokes.
        smoke->CallLater(secondsOfFall, [smoke, ground, uid] {
            if (Models().FightScenePM()->spawnParcels.Contains(uid)) smoke->Play(ground);
        });
    }
    // The map wants a share of the land, not world units: an x of half the land size becomes 0.5.
    EventManager::instance().BroadCast(EventID::BattleMap_AirDrop_Draw, uid,
                                       Vec2(ground.x, ground.z) / GlobalDefine::SceneLandSize, false);
}

void ItemReactions::UnmarkCrate(int32_t uid) {
    const Ref<JovAirdropSmoke> smoke = JovGameplayFramework::instance().m_airdropSmoke;
    // Asked before the uid is erased, since the last entry owns the smoke. With 7 and 9 in the
    // list, emptying 7 leaves the smoke at 9.
    if (smoke && !crates.empty() && crates.back() == uid) smoke->Stop();
    std::erase(crates, uid);
    EventManager::instance().BroadCast(EventID::BattleMap_AirDrop_Erase, uid);
}

void ItemReactions::CatchUpWithCrates() {
    const auto& parcels = Models().FightScenePM()->spawnParcels;
    // Walks over a copy, because UnmarkCrate erases from the list and would invalidate the
    // iterators.
    for (const int32_t uid : std::vector(crates)) {
        if (!parcels.Contains(uid)) UnmarkCrate(uid);
    }
    for (const auto& [uid, record] : parcels) {
        if (record->rid != JovPackageData::mAirDropRid || std::ranges::count(crates, uid)) continue;
        // No time to fall: the smoke is due at once. If several crates are new, the one visited
        // last ends up as the owner of the smoke.
        MarkCrate(uid, JovPackageBase::GroundBelowSky(record->pos.value_or(Vec3())), 0);
    }
}

void ItemReactions::OnSceneAutoPickItem(const ProxyModelUpdateEvent& e) {
    const Shared<const pb::SceneItemAutoPickDTO> pick = e.updateObj.Get<pb::SceneItemAutoPickDTO>();
    if (!pick) return Log::Info("SceneItemAutoPickDTO is null");
    const Vec3 pos(pick->itemposx(), pick->itemposy(), pick->itemposz());
    if (ItemDataManager::instance().GetItemTypeFromRid(pick->itemrid()) != ItemDataManager::E_SUPPLY) return;
    if (std::isfinite(pos.x + pos.y + pos.z)) JovSupplyBase::OnPickUp(pick->itemrid(), pos);
}

} // namespace varno
