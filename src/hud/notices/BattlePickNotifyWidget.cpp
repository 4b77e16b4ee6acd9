/*
 * Compares what the host has now with the counts and rids remembered from the update before, and
 * words the difference as a notice. What he asks for leaves marks in three sets, which the next
 * rise of that item uses up: a mark on ammunition or a grenade silences the rise, while a mark on
 * an accessory lets it be told. So a mark has to be laid before the count goes up. Slots are
 * compared by rid and share one path for weapons and equipment, and the notices of titan matches
 * need no memory.
 */
#include "hud/notices/BattlePickNotifyWidget.h"

#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovSupplyData.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/pick/TitanSupplies.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "game/utility/Fighters.h"
#include "hud/backpack/Belongings.h"
#include "hud/notices/NoticeText.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightVehiclePM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattlePickNotifyWidget, NotifyQueue) {}

namespace {

constexpr int32_t PickStrId = 16116, PickCountStrId = 16112, ChangeStrId = 16113, CompoStrId = 16114;
constexpr int32_t PickTitanStrongholdStrId = 16150, OverlayId = 16154;
constexpr int32_t PickTitanHpStrId = 18208, PickTitanEnergyStrId = 18210, PickTitanScoreStrId = 18212;

// Can be null, so whoever calls this tests the result before reading a slot from it.
Shared<RemoteFightPlayerPM> RecordOfPicker() { return JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId()); }

// The host's record, if the change is in it, at least so many keys deep.
Shared<RemoteFightPlayerPM> PickerChangedBy(const ProxyModelUpdateEvent& change, size_t keys) {
    // The number of keys is tested here because the handlers then read curs[1], and OnAccessory
    // curs[2] too, without a test of their own.
    return change.curs.size() >= keys && change.IsOf(JovUtility::GetHostPlayerId()) ? RecordOfPicker() : nullptr;
}

// 0 for what is no firearm.
int32_t AmmunitionFor(int32_t weaponRid) {
    const ItemDataManager& items = ItemDataManager::instance();
    const JovWeaponData* weapon = items.GetData<JovWeaponData>(weaponRid);
    // The item needs both weapon data and the type E_WEAPON. The order matters as well, since a
    // null weapon ends the test and its ammunition type is then never read.
    const bool isFirearm = weapon && items.GetItemTypeFromRid(weaponRid) == ItemDataManager::E_WEAPON;
    return isFirearm ? items.GetBulletRid(weapon->meAmmo1Type) : 0;
}

} // namespace

// What he already carries goes into the memory without a notice. Otherwise the first update of a
// stack of 30 that grows to 35 would have no 30 to be measured against, and could not be told as a
// gain of 5.
bool BattlePickNotifyWidget::Init() {
    if (const Shared<RemoteFightPlayerPM> host = RecordOfPicker()) {
        for (const auto& [slot, weapon] : host->weaponSlot) weaponMap[slot] = weapon->rid;
        for (const auto& [slot, equipment] : host->equipmentSlot) equipMap[slot] = equipment->rid;
    }
    for (const auto& [uid, item] : Models().FightPlayerPM()->backpack->items) itemCountMap[item->rid] = item->count;
    return NotifyQueue::Init();
}

void BattlePickNotifyWidget::RegisterListener() {
    using Self = BattlePickNotifyWidget;
    // This event brings the uid of an item in the world, so the entity has to be found to learn
    // its rid. If it is gone already, no mark is laid. The parcel event below brings the rid
    // itself.
    Listen(EventID::Send_Pick_Item, [this](int32_t uid) {
        if (const Ref<ItemEntity> item = ItemDataManager::instance().GetItemEntity(uid)) MarkPicked(item->Rid());
    });
    Listen(EventID::Send_Pick_Parcel_Item, [this](int32_t, int32_t, int32_t rid) { MarkPicked(rid); });
    Listen(EventID::Send_Exchange_Grenade, [this](int32_t rid) { exceptGrenadeList.insert(rid); });
    Listen(EventID::BattlePickNotify_Notify_Stronghold, &Self::OnStronghold);
    Listen(ProxyModelIndex::FightPlayerPM_backpack_items, &Self::OnBackpackItem);
    Listen(ProxyModelIndex::FightPlayerPM_backpack_items_count, &Self::OnItemCount);
    // A slot can change as an entry of the collection or by the rid inside it. Both are listened
    // to, here and for weapons and accessories, and lead to the same handler.
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot, &Self::OnEquipment);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_equipmentSlot_rid, &Self::OnEquipment);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot, &Self::OnWeapon);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_rid, &Self::OnWeapon);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_slots, &Self::OnAccessory);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_weaponSlot_slots_rid, &Self::OnAccessory);
    Listen(ProxyModelIndex::TitanScenePM_sceneItemAutoPickTrigger, &Self::OnAutoPick);
    Listen(ProxyModelIndex::FightScenePM_vehicles_taskChipInvoke_overlay, &Self::OnChipOverlay);
}

void BattlePickNotifyWidget::MarkPicked(int32_t rid) {
    // AmmunitionFor gives 0 for what is no firearm, and the test keeps that 0 out of the set. As a
    // set holds a rid once, two weapons with the same ammunition, asked for in a row, leave one
    // mark, and one rise uses it up.
    if (const int32_t ammunition = AmmunitionFor(rid)) exceptAmmoList.insert(ammunition);
    const ItemDataManager::E_TYPE type = ItemDataManager::instance().GetItemTypeFromRid(rid);
    if (type == ItemDataManager::E_WEAPON_COMPONENT) pickCompoList.insert(rid);
}

void BattlePickNotifyWidget::OnBackpackItem(const ProxyModelUpdateEvent& change) {
    // An update that removes nothing is treated as a change of count, so new stacks and growing
    // ones are measured in the same way.
    if (change.updateWay != CollectionUpdateWayENUM::Remove) return OnItemCount(change);
    if (!change.curs.empty()) itemCountMap[change.curs.front()] = 0;
}

void BattlePickNotifyWidget::OnItemCount(const ProxyModelUpdateEvent& change) {
    if (change.curs.empty()) return;
    const Shared<ItemPM> item = Models().FightPlayerPM()->backpack->items.Get(change.curs.front());
    if (!item || !ItemDataManager::instance().GetItem(item->rid)) return;
    // The exchange stores the new count and yields the old one in a single step. With 30
    // remembered and 50 now, the gain is 20. With 50 remembered and 10 now, it is -40: nothing is
    // said, but 10 is remembered, so a later rise to 15 counts as 5.
    const int32_t gain = item->count - std::exchange(itemCountMap[item->rid], item->count);
    // IsNews stands last because it uses up marks. A falling count must not reach it, or the mark
    // would be spent before the rise that it was meant for.
    if (gain <= 0 || !IsNews(item->rid)) return;
    Notify(NoticeText(gain > 1 ? PickCountStrId : PickStrId, {Belongings::NameOf(item->rid), gain}));
}

bool BattlePickNotifyWidget::IsNews(int32_t rid) {
    switch (ItemDataManager::instance().GetItemTypeFromRid(rid)) {
    case ItemDataManager::E_AMMO:
        // The erase yields 1 if the rid was marked, so a marked rise is passed over and the mark
        // is gone. The next rise of the same ammunition is news again.
        return !exceptAmmoList.erase(rid);
    case ItemDataManager::E_GRENADE:
        return !exceptGrenadeList.erase(rid);
    case ItemDataManager::E_WEAPON_COMPONENT:
        // The other way round from ammunition: without a mark the accessory was not asked for, and
        // has come into the backpack from a slot, say.
        return pickCompoList.erase(rid);
    default:
        return true;
    }
}

void BattlePickNotifyWidget::OnWeapon(const ProxyModelUpdateEvent& change) {
    const Shared<RemoteFightPlayerPM> host = PickerChangedBy(change, 2);
    if (!host) return;
    const Shared<WeaponPM> weapon = host->weaponSlot.Get(change.curs[1]);
    // An empty slot is passed on as 0. The memory then holds 0 for it, and the next weapon there
    // is told as picked, not as exchanged for the one that left long ago.
    OnSlotFilled(weaponMap, change.curs[1], weapon ? weapon->rid : 0);
    // A weapon that comes empty brings no cartridges, so no rise will follow to use up the mark
    // from MarkPicked. Left in place, it would silence the next cartridges that he really picks
    // up. For no firearm this erases 0, which is never in the set.
    if (weapon && weapon->rest_ammo <= 0) exceptAmmoList.erase(AmmunitionFor(weapon->rid));
}

void BattlePickNotifyWidget::OnEquipment(const ProxyModelUpdateEvent& change) {
    const Shared<RemoteFightPlayerPM> host = PickerChangedBy(change, 2);
    if (!host) return;
    const Shared<EquipmentPM> equipment = host->equipmentSlot.Get(change.curs[1]);
    OnSlotFilled(equipMap, change.curs[1], equipment ? equipment->rid : 0);
}

void BattlePickNotifyWidget::OnSlotFilled(RidMap& slots, int32_t slot, int32_t rid) {
    // Remembered whether or not a notice follows. If the slot held 501 and now holds 502, the text
    // of a change gets 502 and then 501; if it held 0, the text of a pick gets 502 alone.
    const int32_t before = std::exchange(slots[slot], rid);
    if (before > 0)
        NotifyOfItems(ChangeStrId, {rid, before});
    else
        NotifyOfItems(PickStrId, {rid});
}

void BattlePickNotifyWidget::OnAccessory(const ProxyModelUpdateEvent& change) {
    const Shared<RemoteFightPlayerPM> host = PickerChangedBy(change, 3);
    const Shared<WeaponPM> weapon = host ? host->weaponSlot.Get(change.curs[1]) : nullptr;
    const Shared<WeaponAccessoriesPM> accessory = weapon ? weapon->slots.Get(change.curs[2]) : nullptr;
    // No memory is needed here: an accessory found in the slot is told, and an emptied slot gives
    // null and stays silent.
    if (accessory) NotifyOfItems(CompoStrId, {weapon->rid, accessory->rid});
}

void BattlePickNotifyWidget::NotifyOfItems(int32_t textId, std::initializer_list<int32_t> rids) {
    std::vector<TextValue> names;
    for (const int32_t rid : rids) {
        // One item without data drops the whole notice, since a text with two places can't be
        // filled with one name. The names keep the order of the rids.
        if (!ItemDataManager::instance().GetItem(rid)) return;
        names.emplace_back(Belongings::NameOf(rid));
    }
    Notify(NoticeText(textId, names));
}

void BattlePickNotifyWidget::OnAutoPick() {
    const pb::SceneItemAutoPickDTO& pick = *Models().TitanScenePM()->sceneItemAutoPickTrigger;
    const JovSupplyData* supply = ItemDataManager::instance().GetData<JovSupplyData>(pick.itemrid());
    // Picks by other players arrive by the same trigger, and only the host's own are told. The
    // supply's data is needed too, because the score in the text comes from it.
    if (!supply || pick.playeruid() != JovUtility::GetHostPlayerId()) return;
    if (pick.itemrid() == TitanScoreId) Notify(NoticeText(PickTitanScoreStrId, {supply->miScorePlus}));
    if (pick.itemrid() == TitanHpId) Notify(NoticeText(PickTitanHpStrId));
    if (pick.itemrid() == TitanEnergyId) Notify(NoticeText(PickTitanEnergyStrId));
}

void BattlePickNotifyWidget::OnStronghold() {
    const Shared<RemoteFightPlayerPM> host = RecordOfPicker();
    // Told only while the host's titan is not active.
    if (host && !host->spawnTitan->isActive) Notify(NoticeText(PickTitanStrongholdStrId));
}

void BattlePickNotifyWidget::OnChipOverlay(const ProxyModelUpdateEvent& change) {
    const Shared<FightVehiclePM> titan = JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId());
    // This change belongs to a vehicle, so it is matched with the uid of the host's titan and not
    // with his player id. The second key then picks the task chip.
    if (!titan || change.curs.size() < 2 || !change.IsOf(titan->uid)) return;
    const Shared<TaskChipInvokePM> task = titan->taskChipInvoke.Get(change.curs[1]);
    const ItemResInfo* chip = task ? StaticDataManager::instance().TryGetItemResInfo(task->rid) : nullptr;
    // The chip's name is itself a localized text, so it is resolved first and then set into the
    // outer one beside the number of overlays.
    if (chip) Notify(NoticeText(OverlayId, {NoticeText(chip->nameId), task->overlay}));
}

} // namespace varno
