/*
 * Makes the items of a battle, finds them by uid, and parks them for later use. SpawnItem looks up
 * the kind, has MakeItem build the object, and hands it to Adopt; from then on the map items owns
 * it, while the other three maps hold only Refs. RecycleRid takes an item out of the uid map and
 * puts it on the stack of its rid, where GetFromRecycleRid looks before it makes a new one.
 * RecycleUid parks an item under its uid and leaves it in the uid map. Clear drops those Refs
 * first and then retires the owned items.
 */
#include "battle/item/ItemDataManager.h"

#include "battle/item/ItemSpawnWrapper.h"
#include "battle/item/accessory/JovWeaponComponentBase.h"
#include "battle/item/data/JovAmmoData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/item/loot/JovAmmoBase.h"
#include "battle/item/loot/JovEquipmentBase.h"
#include "battle/item/loot/JovPackageBase.h"
#include "battle/item/loot/JovSupplyBase.h"
#include "battle/projectile/grenade/JovBaseGrenade.h"
#include "battle/projectile/grenade/JovGrenadeData.h"
#include "battle/titan/weapon/JovTitanMissileLauncher.h"
#include "battle/titan/weapon/JovTitanThrowerWeapon.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "engine/base/Log.h"
#include "engine/time/Random.h"

#include "varno_protocol_generated.h"

#include <numbers>

namespace varno {

namespace {

// The item has its model before anybody owns it but the caller, who must pass it to Adopt to keep
// it.
template<class Item> std::unique_ptr<ItemEntity> Spawned(int32_t uid, ItemData& data, Vec3 pos) {
    auto item = std::make_unique<Item>();
    item->Spawn(uid, data, pos);
    return item;
}

std::unique_ptr<ItemEntity> MakeItem(ItemDataManager::E_TYPE type, int32_t uid, ItemData& data, Vec3 pos) {
    switch (type) {
    case ItemDataManager::E_WEAPON:
        return Spawned<JovBaseHotWeapon>(uid, data, pos);
    case ItemDataManager::E_AMMO:
        return Spawned<JovAmmoBase>(uid, data, pos);
    case ItemDataManager::E_WEAPON_COMPONENT:
        return Spawned<JovWeaponComponentBase>(uid, data, pos);
    case ItemDataManager::E_SUPPLY:
        return Spawned<JovSupplyBase>(uid, data, pos);
    case ItemDataManager::E_EQUIPMENT:
        return Spawned<JovEquipmentBase>(uid, data, pos);
    case ItemDataManager::E_PACKAGE:
        return Spawned<JovPackageBase>(uid, data, pos);
    case ItemDataManager::E_GRENADE:
        // Create returns the finished grenade, so there is no Spawn here. The cast to a reference
        // throws if the data is of another class; ParseRows pairs E_GRENADE with JovGrenadeData.
        return JovBaseGrenade::Create(uid, dynamic_cast<JovGrenadeData&>(data), pos);
    case ItemDataManager::E_TITAN_WEAPON:
        return Spawned<JovTitanHotWeapon>(uid, data, pos);
    case ItemDataManager::E_TITAN_THROWER_WEAPON:
        return Spawned<JovTitanThrowerWeapon>(uid, data, pos);
    case ItemDataManager::E_TITAN_MISSILE_LAUNCHER:
        return Spawned<JovTitanMissileLauncher>(uid, data, pos);
    default:
        return {};
    }
}

// An item without a model has no wrapper and nothing to hang, so it is passed over.
void HangUnder(const ItemEntity& item, GameObject* parent) {
    if (item.mWrapper) item.mWrapper->Object().SetParent(parent);
}

} // namespace

// ---- New items

Ref<ItemEntity> ItemDataManager::SpawnItem(int32_t uid, int32_t rid, int32_t count, Vec3 pos) {
    const ItemDataCtx* ctx = GetItem(rid);
    if (!ctx) {
        Log::Error("{} is not In StaticData", rid);
        return {};
    }
    // A weapon that is already known comes back as it is: neither pos nor count is applied to it.
    // PutOnGround therefore sets both afterwards.
    if (ctx->meType == E_WEAPON && mItemEntityMap.Contains(uid)) return GetItemEntity(uid);

    std::unique_ptr<ItemEntity> made = MakeItem(ctx->meType, uid, *ctx->mData, pos);
    if (!made) return {};
    ItemEntity& item = Adopt(std::move(made));
    // Written after Spawn has run, so whatever a kind's Spawn puts into these three fields does
    // not last.
    item.miRid = rid;
    item.SetUid(uid);
    item.miCount = count;
    // Uid 0 is left out on purpose, as many items in hands may have it at once. If the uid is
    // taken, the new item is still owned and returned, but GetItemEntity goes on finding the
    // earlier one.
    if (uid > 0 && !mItemEntityMap.Add(uid, &item)) Log::Info("find exist uid: {},rid:{}", uid, rid);

    const ItemSpawnManager::Ctx* place = GetSpawnItemCtx(uid);
    // The map's own place for this uid comes first, so that the loot is hidden with its house.
    // Without one the item hangs under the ItemSpawnManager's object.
    HangUnder(item, (place && place->itemSpawnTrm ? place->itemSpawnTrm : GetItemSpawnManagerTrm()).Get());
    return &item;
}

Ref<ItemEntity> ItemDataManager::SpawnItem(int32_t uid, int32_t rid, int32_t count) {
    return SpawnItem(uid, rid, count, GetSpawnItemPosition(uid));
}

void ItemDataManager::SpawnBulletRid(std::span<const int32_t> bulletUid, int32_t bulletRid, Vec3 pos,
                                     GameObject* parent) {
    const JovAmmoData* ammo = GetData<JovAmmoData>(bulletRid);
    for (const int32_t uid : bulletUid) {
        const float radius = Random::Shared().Float(0.2f, 1);
        const float angle = Random::Shared().Float(0, 2 * std::numbers::pi_v<float>);
        // The step is added to pos itself, so each box lies 0.2 to 1 from the one before it and
        // not from the start. The third box can thus be up to 3 away. The height stays the same.
        pos += radius * Vec3(std::cos(angle), 0, std::sin(angle));
        // A full clip in each box, or 1 if the rid has no ammunition data. SpawnItem has already
        // chosen a parent, which the next line replaces.
        if (const Ref<ItemEntity> box = SpawnItem(uid, bulletRid, ammo ? ammo->miMaxClip : 1, pos)) {
            HangUnder(*box, parent);
        }
    }
}

void ItemDataManager::SpawnBullet(std::span<const int32_t> bulletUid, int32_t weaponRid, Vec3 pos, GameObject* parent) {
    const JovWeaponData* weapon = GetData<JovWeaponData>(weaponRid);
    if (!weapon) return Log::Error("No such weapon: {}", weaponRid);
    // GetBulletRid answers 0 for a calibre that no ammunition has, which ends in the error below.
    if (const int32_t bulletRid = GetBulletRid(weapon->meAmmo1Type)) {
        return SpawnBulletRid(bulletUid, bulletRid, pos, parent);
    }
    const std::string name = fb::EnumNameBulletType(weapon->meAmmo1Type);
    Log::Error("No Such bullet type: {}", name.empty() ? std::to_string(static_cast<int>(weapon->meAmmo1Type)) : name);
}

// ---- Those that are there

Ref<ItemEntity> ItemDataManager::GetItemEntity(int32_t uid) const {
    const Ref<ItemEntity>* item = mItemEntityMap.Find(uid);
    return item ? *item : nullptr;
}

void ItemDataManager::Delete(int32_t uid) {
    // A Ref of its own, since the next two lines drop those in the maps. A parked weapon is in
    // both.
    const Ref<ItemEntity> item = GetItemEntity(uid);
    if (!item) return;
    mItemEntityMap.Remove(uid);
    mRecycleItemUid.Remove(uid);
    // While items still owns it: Remove needs a living object, and only then does the ownership
    // pass to Retire.
    item->Remove();
    if (auto owned = items.extract(item.Get())) Retire(std::move(owned.mapped()));
}

void ItemDataManager::Clear() {
    mRecycleItemRid.Clear();
    mRecycleItemUid.Clear();
    mItemEntityMap.Clear();
    // The exchange leaves items empty before the first one is retired, so the loop walks a map
    // that nobody else can reach.
    for (auto& [address, item] : std::exchange(items, {})) Retire(std::move(item));
}

// ---- Putting aside, and taking up again

void ItemDataManager::RecycleRid(const Ref<ItemEntity>& given) {
    // It may be the very entry that is about to be removed.
    const Ref<ItemEntity> item = given;
    if (!item) return;
    // Another item may be registered under the same uid, and that entry has to stay.
    if (GetItemEntity(item->Uid()) == item) mItemEntityMap.Remove(item->Uid());
    // Twice on the stack, it would stand for two items at once.
    std::vector<Ref<ItemEntity>>& stack = mRecycleItemRid[item->miRid];
    if (std::ranges::find(stack, item) == stack.end()) stack.push_back(item);
    item->UnUse();
}

Ref<ItemEntity> ItemDataManager::GetFromRecycleRid(int32_t rid, int32_t uid, int32_t count, Vec3 pos) {
    Ref<ItemEntity> item;
    // The pop runs after the body, so the entry that was just taken leaves the stack before the
    // loop ends. Refs that lead nowhere any more are popped on the way.
    for (auto* stack = mRecycleItemRid.Find(rid); !item && stack && !stack->empty(); stack->pop_back()) {
        item = stack->back();
    }
    if (!item) {
        // SpawnItem registers the uid itself; only an item from the stack still needs the Add in
        // the next branch.
        item = SpawnItem(uid, rid, count, pos);
        if (!item) return {};
    } else if (uid > 0 && !mItemEntityMap.Add(uid, item)) {
        Log::Error("Same Key GetFromRecycleRid: {} rid: {}", uid, rid);
    }
    // For new items as well as old ones. It also replaces the uid that a parked item still carries
    // from its last use.
    item->OnUse(uid, pos);
    item->miCount = count;
    return item;
}

void ItemDataManager::RecycleUid(const Ref<ItemEntity>& item) {
    if (!item) return;
    // mItemEntityMap is not touched, which is why a weapon on somebody's back can still be found.
    mRecycleItemUid.Add(item->Uid(), item);
    item->UnUse();
}

Ref<ItemEntity> ItemDataManager::GetFromRecycleUid(int32_t uid, Vec3 pos) {
    // Looks without removing: the entry stays until Delete or Clear, and a later call finds the
    // same item again.
    const Ref<ItemEntity>* parked = mRecycleItemUid.Find(uid);
    const Ref<ItemEntity> item = parked ? *parked : nullptr;
    if (item) item->OnUse(uid, pos);
    return item;
}

// ---- The map's places

Ref<GameObject> ItemDataManager::GetItemSpawnManagerTrm() {
    const Ref<ItemSpawnManager>& places = ItemSpawnManager::OfTheMap();
    return places ? &places->Object() : nullptr;
}

const ItemSpawnManager::Ctx* ItemDataManager::GetSpawnItemCtx(int32_t uid) {
    const Ref<ItemSpawnManager>& places = ItemSpawnManager::OfTheMap();
    return places ? places->FindItemSpawnCtx(uid) : nullptr;
}

Vec3 ItemDataManager::GetSpawnItemPosition(int32_t uid) {
    const ItemSpawnManager::Ctx* place = GetSpawnItemCtx(uid);
    // Without a map, or for a uid that the map does not list, this is the default Vec3.
    return place ? place->pos : Vec3();
}

} // namespace varno
