// The commands that pick things up, use, fit and drop them, and the rules that come before.

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "data/StaticDataManager.h"
#include "game/JovUtility.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/SingleCommand.h"
#include "game/commands/WrongNotice.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"

namespace varno::JovCommoncmd {

namespace {

constexpr int32_t firstFirearmSlot = 1, secondFirearmSlot = 2, grenadeSlot = 4;
constexpr int32_t usedWhenPickedUp = 1; // a supply's UseType

bool IsHost(JovAbstractPlayer& ent) { return JovUtility::IsHostPlayer(&ent); }

bool IsFirearm(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    return data.GetFirearmsMap().Contains(rid) || data.GetTFPilotFirearmMap().Contains(rid);
}

bool IsScope(int32_t rid) { return rid == 14003 || rid == 14005; }

// Of what goes into the backpack, or else 0.
float UnitWeight(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    if (const Row bullet = data.GetBullet(rid)) return bullet->Weight();
    if (const Row supply = data.GetSupply(rid)) return supply->Weight();
    if (const Row accessory = data.GetFirearmsAccessories(rid)) return accessory->Weight();
    return data.GetGrenade(rid)->Weight();
}

int32_t RidInSlot(const RemoteFightPlayerPM& player, int32_t slot) {
    const Shared<WeaponPM> weapon = player.weaponSlot.Get(slot);
    return weapon ? weapon->rid : 0;
}

bool CanPickUp(JovAbstractPlayer& ent) {
    if (ent.playerState() != E_PLAYER_ST_DYING) return ent.playerState() != E_PLAYER_ST_DEAD;
    if (IsHost(ent)) WrongNotice::UnableToAct();
    return false;
}

void TellOfGain(int32_t rid) {
    const StaticDataManager& data = StaticDataManager::instance();
    EventManager& events = EventManager::instance();
    if (IsFirearm(rid)) events.BroadCast(EventID::EVT_GAIN_WEAPON);
    if (data.GetBullet(rid)) events.BroadCast(EventID::EVT_GAIN_AMMO);
    if (data.GetFirearmsAccessories(rid)) events.BroadCast(EventID::EVT_GAIN_COMPONENT);
    if (IsScope(rid)) events.BroadCast(EventID::EVT_GAIN_SCOPE);
    if (data.GetSupply(rid) && !JovUtility::IsTitanMode()) events.BroadCast(EventID::EVT_GAIN_MEDIC);
    if (data.GetEquipment(rid)) events.BroadCast(EventID::EVT_GAIN_EQUIPS);
    if (data.GetGrenade(rid)) events.BroadCast(EventID::EVT_GAIN_GRENADE);
}

bool CanUse(JovAbstractPlayer& ent, const fbs::Supply& supply) {
    if (ent.playerState() == E_PLAYER_ST_DYING) {
        WrongNotice::UnableToAct();
        return false;
    }
    const JovAbstractEntityDataSheet& sheet = ent.entityData();
    if (ent.IsVehicle() || sheet.MaxHp <= 0) return true;
    if (static_cast<float>(sheet.Hp) / static_cast<float>(sheet.MaxHp) < supply.UseHpLimit()) return true;
    if (IsHost(ent)) WrongNotice::LifeIsTooHigh();
    return false;
}

void ShowUse(const fbs::Supply& supply) {
    if (!JovUtility::IsVarnoMode() && !JovUtility::IsNewbieGuid()) return;
    if (std::abs(supply.UseTime()) <= JovUtility::kEpsilon) return;
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::BattleMainPanel_SupplyUse_Forecast, supply.HpPlus(), supply.HpPlusTo(),
                     supply.UseHpLimit());
    events.BroadCast(EventID::BattleProgressBar_StartProgress, static_cast<int32_t>(EProgressBarType::UseItem),
                     supply.Rid(), supply.UseTime());
}

} // namespace

int32_t GetPickupableCount(int32_t rid, int32_t count) {
    const float weight = UnitWeight(rid);
    if (!(weight > 0)) return 0;
    const BackpackPM& backpack = *Models().FightPlayerPM()->backpack;
    return std::min(ToInteger((backpack.maxLoad - backpack.currentLoad) / weight), count);
}

int32_t GetChangeWeaponSlot(JovAbstractPlayer& ent, int32_t rid) {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ent.entityUid);
    if (!player) return 0;
    if (StaticDataManager::instance().GetGrenade(rid)) return RidInSlot(*player, grenadeSlot) < 1 ? grenadeSlot : 0;
    if (!IsFirearm(rid)) return 0;
    for (const int32_t slot : {firstFirearmSlot, secondFirearmSlot}) {
        if (RidInSlot(*player, slot) < 1) return slot;
    }
    return player->activeWeaponSlot;
}

int32_t GetChangeEquipSlot(int32_t rid) {
    const Row equipment = StaticDataManager::instance().GetEquipment(rid);
    return equipment ? equipment->EquipmentSlotType() : -1;
}

void SendPickUpItem(JovAbstractPlayer& ent, int32_t uid, int32_t weaponSlot) {
    const Ref<ItemEntity> item = ItemDataManager::instance().GetItemEntity(uid);
    if (!item || ent.syncState() != e_Local_Entity || !CanPickUp(ent)) return;
    const int32_t rid = item->miRid;
    const bool isAutoUse =
        JovUtility::IsTitanMode() && StaticDataManager::instance().GetSupply(rid)->UseType() == usedWhenPickedUp;
    if (IsHost(ent)) {
        TellOfGain(rid);
        EventManager::instance().BroadCast(EventID::Send_Pick_Item, uid);
    }
    SendSingleCommand(ent, fb::CMDType::PICK_ITEM, fb::CreateCMD_PICK_ITEM_Data, uid,
                      weaponSlot > 0 ? weaponSlot : GetChangeWeaponSlot(ent, rid), GetChangeEquipSlot(rid),
                      GetPickupableCount(rid, item->miCount), isAutoUse);
}

void SendPickUpParcel(JovAbstractPlayer& ent, int32_t packageUid, int32_t uid, int32_t rid, int32_t weaponSlot,
                      int32_t count) {
    if (!CanPickUp(ent)) return;
    if (IsHost(ent)) EventManager::instance().BroadCast(EventID::Send_Pick_Parcel_Item, packageUid, uid, rid);
    SendSingleCommand(ent, fb::CMDType::PICK_PARCEL, fb::CreateCMD_PICK_PARCEL_Data, packageUid, uid,
                      weaponSlot > 0 ? weaponSlot : GetChangeWeaponSlot(ent, rid), GetChangeEquipSlot(rid),
                      GetPickupableCount(rid, count));
}

bool SendUseItem(JovAbstractPlayer& ent, int32_t rid, int32_t entityUid) {
    if (IsHost(ent) && isProgressBarRunning) return false;
    const Row supply = StaticDataManager::instance().GetSupply(rid);
    if (!supply) return false;
    if (IsHost(ent) && JovUtility::IsVarnoMode()) EventManager::instance().BroadCast(EventID::EVT_USE_MEDIC);
    if (!CanUse(ent, *supply)) return false;
    if (IsHost(ent)) ShowUse(*supply);
    SendSingleCommand(ent, fb::CMDType::USE_ITEM, fb::CreateCMD_USE_ITEM_Data, rid, entityUid);
    return true;
}

void SendDropItem(JovAbstractPlayer& ent, int32_t rid, int32_t count) {
    SendSingleCommand(ent, fb::CMDType::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, rid, count, 0, 0);
}

void SendDropWeapon(JovAbstractPlayer& ent, int32_t rid, fb::WeaponSlotType weaponSlot) {
    SendSingleCommand(ent, fb::CMDType::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, rid, 0, weaponSlot, 0);
}

void SendDropEquip(JovAbstractPlayer& ent, int32_t rid, fb::EquipmentType equipSlot) {
    SendSingleCommand(ent, fb::CMDType::DROP_ITEM, fb::CreateCMD_DROP_ITEM_Data, rid, 0, 0, equipSlot);
}

void SendEquipGrenade(JovAbstractPlayer& ent, int32_t rid) {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ent.entityUid);
    if (player && ent.entityUid == JovUtility::GetHostPlayerId()) {
        const int32_t held = RidInSlot(*player, grenadeSlot);
        if (held > 0) EventManager::instance().BroadCast(EventID::Send_Exchange_Grenade, held);
    }
    SendSingleCommand(ent, fb::CMDType::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, rid);
}

void SendEquipWeaponComponent(JovAbstractPlayer& ent, int32_t rid, int32_t uid, int32_t sceneParcelUId,
                              int32_t parcelItemUId, int32_t slot, int32_t type) {
    if (IsHost(ent)) {
        if (IsScope(rid)) EventManager::instance().BroadCast(EventID::EVT_EQUIP_SCOPE);
        EventManager::instance().BroadCast(EventID::EVT_EQUIP_COMPONENT);
    }
    SendSingleCommand(ent, fb::CMDType::EQUIPMENT_ACCESSORIES, fb::CreateCMD_EQUIP_ACCESSORIES_Data, rid, uid,
                      sceneParcelUId, parcelItemUId, slot, type);
}

void SendUnEquipWeaponComponent(JovAbstractPlayer& ent, bool isIntoPack, int32_t slot, int32_t type) {
    SendSingleCommand(ent, fb::CMDType::UNEQUIPMENT_ACCESSORIES, fb::CreateCMD_UNEQUIP_ACCESSORIES_Data, isIntoPack,
                      slot, type);
}

} // namespace varno::JovCommoncmd
