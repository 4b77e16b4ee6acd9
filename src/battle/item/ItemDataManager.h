#pragma once

// What kinds of items there are, by rid, for the whole run; and the owner of all items of a battle, which it finds by
// uid. A weapon keeps its uid wherever it goes. All else is put aside when it is picked up, and stands for the next
// item of its rid that appears.
//
//     if (const JovSupplyData* supply = ItemDataManager::instance().GetData<JovSupplyData>(rid)) ...
//     Ref<JovBaseHotWeapon> rifle = ItemDataManager::instance().GetItemEntity<JovBaseHotWeapon>(uid);

#include "battle/item/ItemEntity.h"
#include "battle/item/ItemSpawnManager.h"
#include "battle/item/data/ItemData.h"
#include "core/Singleton.h"
#include "protocol/Messages.h"

#include <unordered_map>

namespace varno {

class JovPackageBase;
struct SpawnItemPM;
struct SpawnParcelPM;

// The item as one of that class, or none.
template<class T> Ref<T> ItemAs(const Ref<ItemEntity>& item) { return dynamic_cast<T*>(item.Get()); }

class ItemDataManager final : public Singleton<ItemDataManager> {
public:
    enum E_TYPE : int32_t {
        NONE = -1,
        E_WEAPON,
        E_AMMO,
        E_WEAPON_COMPONENT,
        E_SUPPLY,
        E_EQUIPMENT,
        E_PACKAGE,
        E_GRENADE,
        E_TITAN_WEAPON,
        E_TITAN_THROWER_WEAPON,
        E_TITAN_MISSILE_LAUNCHER
    };

    struct ItemDataCtx {
        E_TYPE meType = NONE;
        // Of the row. A pilot's own armour answers with the equipment that it stands for.
        int32_t mRId = 0;
        std::string msName;
        std::unique_ptr<ItemData> mData;
    };

    // ---- Kinds

    // Null for what is no item.
    const ItemDataCtx* GetItem(int32_t rid) const;
    // Null too when its data is of another class.
    template<class Data = ItemData> Data* GetData(int32_t rid) const {
        const ItemDataCtx* ctx = GetItem(rid);
        return ctx ? dynamic_cast<Data*>(ctx->mData.get()) : nullptr;
    }
    E_TYPE GetItemTypeFromRid(int32_t rid) const;
    // Lists of items are sorted by it.
    static int32_t GetItemTypeWeight(E_TYPE type);
    // The ammunition of that calibre, or 0.
    int32_t GetBulletRid(fb::BulletType type) const;
    void ChangeLocalize();

    // ---- The items of the battle. A rid that is no item gives none; an item with uid 0 is not found by it.

    Ref<ItemEntity> SpawnItem(int32_t uid, int32_t rid, int32_t count, Vec3 pos);
    // Where the map has it.
    Ref<ItemEntity> SpawnItem(int32_t uid, int32_t rid, int32_t count);
    // A box for each uid, scattered around pos.
    void SpawnBulletRid(std::span<const int32_t> bulletUid, int32_t bulletRid, Vec3 pos, GameObject* parent);
    void SpawnBullet(std::span<const int32_t> bulletUid, int32_t weaponRid, Vec3 pos, GameObject* parent);
    // For an item that is made elsewhere: it lasts as long as the battle, and is not found by uid.
    template<class T> T& Adopt(std::unique_ptr<T> item) {
        T& adopted = *item;
        items.emplace(&adopted, std::move(item));
        return adopted;
    }

    Ref<ItemEntity> GetItemEntity(int32_t uid) const;
    template<class T> Ref<T> GetItemEntity(int32_t uid) const { return ItemAs<T>(GetItemEntity(uid)); }
    // The end of the item and its model.
    void Delete(int32_t uid);

    // Puts aside what is like any other of its rid. None is fine.
    void RecycleRid(const Ref<ItemEntity>& item);
    // One that was put aside, or a new one. Without a uid it is for hands and mounts.
    Ref<ItemEntity> GetFromRecycleRid(int32_t rid, int32_t uid = 0, int32_t count = 1, Vec3 pos = {});
    // Takes a weapon off the ground. It is still found by its uid.
    void RecycleUid(const Ref<ItemEntity>& item);

    // ---- As the server's records have it

    // Be it known here or not.
    Ref<ItemEntity> PutOnGround(const SpawnItemPM& record);
    void TakeOffGround(const Ref<ItemEntity>& item);
    // A parcel at that place. The weapons in it are taken from whoever had them.
    Ref<JovPackageBase> PutParcel(const SpawnParcelPM& record, Vec3 pos);
    // The same, on the ground below its record's place.
    void PutParcelDown(const SpawnParcelPM& record);
    // After a lost link: items and parcels as the server has them.
    void SyncItemEnitiy();

    // The battle is over. The models go with its scene.
    void Clear();

    // ---- The map's places for loot

    static Ref<GameObject> GetItemSpawnManagerTrm();
    static const ItemSpawnManager::Ctx* GetSpawnItemCtx(int32_t uid);
    static Vec3 GetSpawnItemPosition(int32_t uid);

    // ---- Not needed at the moment

    // None unless it was put aside.
    Ref<ItemEntity> GetFromRecycleUid(int32_t uid, Vec3 pos);

private:
    void Init() override { Parse(); }
    void Parse();
    template<class Data, class Rows> void ParseRows(E_TYPE type, const Rows& rows);

    OrderedMap<int32_t, std::shared_ptr<ItemDataCtx>> mItemDataMap;
    OrderedMap<fb::BulletType, int32_t> mBulletType2Rid;

    std::unordered_map<const ItemEntity*, std::unique_ptr<ItemEntity>> items;
    OrderedMap<int32_t, Ref<ItemEntity>> mItemEntityMap;
    OrderedMap<int32_t, std::vector<Ref<ItemEntity>>> mRecycleItemRid;
    OrderedMap<int32_t, Ref<ItemEntity>> mRecycleItemUid;
};

} // namespace varno
