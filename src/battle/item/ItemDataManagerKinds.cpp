// What kinds of items there are.

#include "battle/item/ItemDataManager.h"

#include "battle/item/data/JovAmmoData.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "battle/item/data/JovPackageData.h"
#include "battle/item/data/JovSupplyData.h"
#include "battle/item/data/JovWeaponComponentData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/projectile/grenade/JovGrenadeData.h"
#include "battle/titan/weapon/JovTitanWeaponData.h"
#include "data/StaticDataManager.h"

#include "titan_generated.h"

#include <algorithm>

namespace varno {

namespace {

// The table of titan weapons is read in as E_TITAN_WEAPON throughout; Parse asks here for the
// finer type, by which MakeItem chooses the class.
ItemDataManager::E_TYPE KindOfTitanWeapon(const JovTitanWeaponData& data) {
    if (data.GetFirearmType() == ETitanWeaponType::Thrower) return ItemDataManager::E_TITAN_THROWER_WEAPON;
    if (data.GetFirearmType() == ETitanWeaponType::MissileLauncher) return ItemDataManager::E_TITAN_MISSILE_LAUNCHER;
    return ItemDataManager::E_TITAN_WEAPON;
}

} // namespace

template<class Data, class Rows> void ItemDataManager::ParseRows(E_TYPE type, const Rows& rows) {
    for (const auto& [rid, row] : rows) {
        auto data = std::make_unique<Data>();
        data->Read(*row);
        // The name is copied into the ctx, so ChangeLocalize has to copy it again when the
        // language changes.
        auto ctx = std::make_shared<ItemDataCtx>(type, rid, data->msName);
        ctx->mData = std::move(data);
        mItemDataMap.Add(rid, std::move(ctx));
    }
}

// Works in two passes. The first reads every table into mItemDataMap; the second does what needs
// the finished map, such as looking up data by rid.
void ItemDataManager::Parse() {
    const StaticDataManager& tables = StaticDataManager::instance();
    ParseRows<JovWeaponData>(E_WEAPON, tables.GetTFPilotFirearmMap());
    ParseRows<JovWeaponData>(E_WEAPON, tables.GetFirearmsMap());
    ParseRows<JovWeaponComponentData>(E_WEAPON_COMPONENT, tables.GetFirearmsAccessoriesMap());
    ParseRows<JovAmmoData>(E_AMMO, tables.GetBulletMap());
    ParseRows<JovSupplyData>(E_SUPPLY, tables.GetSupplyMap());
    ParseRows<JovEquipmentDataBase>(E_EQUIPMENT, tables.GetEquipmentMap());
    ParseRows<JovPackageData>(E_PACKAGE, tables.GetPackageMap());
    for (const auto& [rid, row] : tables.GetTFEquipedMap()) {
        // Both rids share one ctx, whose mRId stays that of the equipment. The equipment must be
        // read before this. A row whose equipment is unknown gets no entry, so GetItem gives null
        // for it.
        if (const auto* equipment = mItemDataMap.Find(row->EquipmentRid())) mItemDataMap.Add(rid, *equipment);
    }
    ParseRows<JovGrenadeData>(E_GRENADE, tables.GetGrenadeMap());
    ParseRows<JovTitanWeaponData>(E_TITAN_WEAPON, tables.GetTFTitanFirearmMap());

    for (const auto& [rid, ctx] : mItemDataMap) {
        // Skips the second name of a shared ctx, so that each is worked on once. If rid 900 stands
        // for equipment 50, its ctx has mRId 50, and only the key 50 passes.
        if (rid != ctx->mRId) continue;
        // GetData cannot be null here or below, because the first pass gave each type its own data
        // class.
        if (ctx->meType == E_WEAPON) GetData<JovWeaponData>(rid)->ParseWeaponComponent();
        if (ctx->meType == E_TITAN_WEAPON) ctx->meType = KindOfTitanWeapon(*GetData<JovTitanWeaponData>(rid));
        if (ctx->meType == E_AMMO) mBulletType2Rid.Add(GetData<JovAmmoData>(rid)->meAmmoType, rid);
        // The first one appears in the middle of a fight.
        if (ctx->meType == E_PACKAGE) ctx->mData->Precache();
    }
}

const ItemDataManager::ItemDataCtx* ItemDataManager::GetItem(int32_t rid) const {
    const auto* ctx = mItemDataMap.Find(rid);
    return ctx ? ctx->get() : nullptr;
}

ItemDataManager::E_TYPE ItemDataManager::GetItemTypeFromRid(int32_t rid) const {
    const ItemDataCtx* ctx = GetItem(rid);
    return ctx ? ctx->meType : NONE;
}

// The place in the array is the weight: a package has 0, a weapon 3, a grenade 6. Titan weapons
// and NONE are not in it and get INT32_MAX, which puts them last in ascending order.
int32_t ItemDataManager::GetItemTypeWeight(E_TYPE type) {
    static constexpr E_TYPE itemWeightArray[] = {E_PACKAGE,   E_SUPPLY, E_WEAPON_COMPONENT, E_WEAPON,
                                                 E_EQUIPMENT, E_AMMO,   E_GRENADE};
    const E_TYPE* found = std::ranges::find(itemWeightArray, type);
    return found == std::end(itemWeightArray) ? INT32_MAX : static_cast<int32_t>(found - itemWeightArray);
}

// No ammunition may have rid 0, since callers read that as none.
int32_t ItemDataManager::GetBulletRid(fb::BulletType type) const {
    const int32_t* rid = mBulletType2Rid.Find(type);
    return rid ? *rid : 0;
}

void ItemDataManager::ChangeLocalize() {
    for (const auto& [rid, ctx] : mItemDataMap) {
        // A ctx with two rids comes up twice, and the second time merely repeats the work.
        ctx->mData->ResetLocalize();
        ctx->msName = ctx->mData->msName;
    }
}

} // namespace varno
