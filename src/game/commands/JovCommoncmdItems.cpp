// The commands that pick things up, use, fit and drop them, and the rules that come before.

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "battle/item/data/JovSupplyData.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "core/values/BattleTuning.h"
#include "game/commands/JovCommoncmd.h"
#include "game/commands/SingleCommand.h"
#include "game/commands/WrongNotice.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno::JovCommoncmd {

namespace {

// Slots of the player's weaponSlot model. Firearms share 1 and 2, grenades have 4 to themselves.
constexpr int32_t firstFirearmSlot = 1, secondFirearmSlot = 2, grenadeSlot = 4;

bool IsHost(JovAbstractPlayer& ent) { return JovUtility::IsHostPlayer(&ent); }

ItemDataManager::E_TYPE KindOf(int32_t rid) { return ItemDataManager::instance().GetItemTypeFromRid(rid); }

bool IsScope(int32_t rid) { return rid == 14003 || rid == 14005; }

// Of what goes into the backpack, or else 0.
float UnitWeight(int32_t rid) {
    using enum ItemDataManager::E_TYPE;
    // Ammunition, supplies, components and grenades have a weight here. A weapon or a piece of
    // equipment gives 0, and GetPickupableCount turns that into a count of 0.
    const ItemDataManager::E_TYPE kind = KindOf(rid);
    const bool isPacked = kind == E_AMMO || kind == E_SUPPLY || kind == E_WEAPON_COMPONENT || kind == E_GRENADE;
    return isPacked ? ItemDataManager::instance().GetData(rid)->mfWeight : 0;
}

// An empty slot reads as 0, so callers test for a rid below 1.
int32_t RidInSlot(const RemoteFightPlayerPM& player, int32_t slot) {
    const Shared<WeaponPM> weapon = player.weaponSlot.Get(slot);
    return weapon ? weapon->rid : 0;
}

// A dead player is refused in silence, a dying one with a notice if it is the player of this
// device. Every other state may pick up.
bool CanPickUp(JovAbstractPlayer& ent) {
    if (ent.playerState() != E_PLAYER_ST_DYING) return ent.playerState() != E_PLAYER_ST_DEAD;
    if (IsHost(ent)) WrongNotice::UnableToAct();
    return false;
}

// Raised when the pick-up is asked for, before the server has answered. A scope raises
// EVT_GAIN_SCOPE besides whatever its kind raises.
void TellOfGain(int32_t rid) {
    using enum ItemDataManager::E_TYPE;
    const ItemDataManager::E_TYPE kind = KindOf(rid);
    EventManager& events = EventManager::instance();
    if (kind == E_WEAPON) events.BroadCast(EventID::EVT_GAIN_WEAPON);
    if (kind == E_AMMO) events.BroadCast(EventID::EVT_GAIN_AMMO);
    if (kind == E_WEAPON_COMPONENT) events.BroadCast(EventID::EVT_GAIN_COMPONENT);
    if (IsScope(rid)) events.BroadCast(EventID::EVT_GAIN_SCOPE);
    if (kind == E_SUPPLY && !JovUtility::IsTitanMode()) events.BroadCast(EventID::EVT_GAIN_MEDIC);
    if (kind == E_EQUIPMENT) events.BroadCast(EventID::EVT_GAIN_EQUIPS);
    if (kind == E_GRENADE) events.BroadCast(EventID::EVT_GAIN_GRENADE);
}

bool CanUse(JovAbstractPlayer& ent, const JovSupplyData& supply) {
    if (ent.playerState() == E_PLAYER_ST_DYING) {
        WrongNotice::UnableToAct();
        return false;
    }
    const JovAbstractEntityDataSheet& sheet = ent.entityData();
    if (ent.IsVehicle() || sheet.MaxHp <= 0) return true;
    // mfUseLimit is a share of full health, and the test is strict. With a limit of 0.75, 60 of
    // 100 gives 0.6 and passes; 75 of 100 gives 0.75 and is refused. Without the casts the
    // integers would divide to 0 for anyone below full health.
    if (static_cast<float>(sheet.Hp) / static_cast<float>(sheet.MaxHp) < supply.mfUseLimit) return true;
    if (IsHost(ent)) WrongNotice::LifeIsTooHigh();
    return false;
}

// Only announces the use: the forecast of the healing and the bar. It sends nothing to the server;
// SendUseItem does that afterwards.
void ShowUse(const JovSupplyData& supply) {
    if (!JovUtility::IsVarnoMode() && !JovUtility::IsNewbieGuid()) return;
    if (std::abs(supply.mfUseTime) <= JovUtility::kEpsilon) return;
    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::BattleMainPanel_SupplyUse_Forecast, supply.miHpPlus, supply.mfHpPlusTo,
                     supply.mfUseLimit);
    events.BroadCast(EventID::BattleProgressBar_StartProgress, EProgressBarType::UseItem, supply.miRid,
                     supply.mfUseTime);
}

} // namespace

int32_t GetPickupableCount(int32_t rid, int32_t count) {
    const float weight = UnitWeight(rid);
    if (!(weight > 0)) return 0;
    const BackpackPM& backpack = *Models().FightPlayerPM()->backpack;
    // The free load divided by the weight of one piece, but no more than are there. With maxLoad
    // 100, currentLoad 90 and a weight of 2.5, four fit: of 6 pieces 4 are taken, of 3 all 3.
    return std::min(ToInteger((backpack.maxLoad - backpack.currentLoad) / weight), count);
}

// A grenade gets slot 4 if that is empty, else 0. A weapon gets the first empty slot of 1 and 2,
// so with 1 filled and 2 empty it goes to 2; with both filled it gets the active slot. Other
// kinds, or a missing player model, give 0.
int32_t GetChangeWeaponSlot(JovAbstractPlayer& ent, int32_t rid) {
    const Shared<RemoteFightPlayerPM> player = JovUtility::GetPlayerPm(ent.entityUid);
    if (!player) return 0;
    if (KindOf(rid) == ItemDataManager::E_GRENADE) return RidInSlot(*player, grenadeSlot) < 1 ? grenadeSlot : 0;
    if (KindOf(rid) != ItemDataManager::E_WEAPON) return 0;
    for (const int32_t slot : {firstFirearmSlot, secondFirearmSlot}) {
        if (RidInSlot(*player, slot) < 1) return slot;
    }
    return player->activeWeaponSlot;
}

int32_t GetChangeEquipSlot(int32_t rid) {
    const auto* equipment = ItemDataManager::instance().GetData<JovEquipmentDataBase>(rid);
    return equipment ? static_cast<int32_t>(equipment->meEquipmentType) : -1;
}

void SendPickUpItem(JovAbstractPlayer& ent, int32_t uid, int32_t weaponSlot) {
    const Ref<ItemEntity> item = ItemDataManager::instance().GetItemEntity(uid);
    // The item may be gone by the time it is reached for, and only an entity in state
    // e_Local_Entity may ask.
    if (!item || ent.syncState() != e_Local_Entity || !CanPickUp(ent)) return;
    const int32_t rid = item->miRid;
    const auto* supply = ItemDataManager::instance().GetData<JovSupplyData>(rid);
    const bool isAutoUse = JovUtility::IsTitanMode() && supply && supply->mbAutoUse;
    if (IsHost(ent)) {
        TellOfGain(rid);
        EventManager::instance().BroadCast(EventID::Send_Pick_Item, uid);
    }
    // The same five values go out for any kind of item, and the helpers fill those that do not
    // apply with 0 or -1. Ammunition without a given slot goes with weapon slot 0, equipment slot
    // -1 and the count that fits.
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

// A running bar, or a rid that is no supply, ends it before anything is shown, and the new bar is
// announced only once CanUse agrees. True means that the rules allowed it, not that the server
// accepted it.
bool SendUseItem(JovAbstractPlayer& ent, int32_t rid, int32_t entityUid) {
    if (IsHost(ent) && isProgressBarRunning) return false;
    const auto* supply = ItemDataManager::instance().GetData<JovSupplyData>(rid);
    if (!supply) return false;
    if (IsHost(ent) && JovUtility::IsVarnoMode()) EventManager::instance().BroadCast(EventID::EVT_USE_MEDIC);
    if (!CanUse(ent, *supply)) return false;
    if (IsHost(ent)) ShowUse(*supply);
    SendSingleCommand(ent, fb::CMDType::USE_ITEM, fb::CreateCMD_USE_ITEM_Data, rid, entityUid);
    return true;
}

// The three drops share one command: rid, count, weapon slot, equipment slot, with 0 for what does
// not apply. Five pieces go as rid, 5, 0, 0; a weapon in slot 2 as rid, 0, 2, 0.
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
        // Tells the listeners which grenade is given up; with an empty slot, or for another
        // entity, the command goes out without that.
        const int32_t held = RidInSlot(*player, grenadeSlot);
        if (held > 0) EventManager::instance().BroadCast(EventID::Send_Exchange_Grenade, held);
    }
    SendSingleCommand(ent, fb::CMDType::EQUIP_GRENADE, fb::CreateCMD_EQUIP_GRENADE_Data, rid);
}

void SendEquipWeaponComponent(JovAbstractPlayer& ent, int32_t rid, int32_t uid, int32_t sceneParcelUId,
                              int32_t parcelItemUId, int32_t slot, int32_t type) {
    // A scope raises two events, first its own and then that of any component.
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
