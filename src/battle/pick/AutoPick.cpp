/*
 * Decides in each frame which of the things in reach the player takes unasked. OnFrame ages two
 * sets of timers and passes what JovColliderCollector found last to TryPick, which asks first
 * whether it is better equipment and then whether it is a usable supply. One timer holds back a
 * whole rid, the other a single item. The collector has to sit on the same object.
 */
#include "battle/pick/AutoPick.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/data/JovEquipmentDataBase.h"
#include "battle/item/data/JovSupplyData.h"
#include "battle/pick/ItemInReach.h"
#include "battle/pick/JovColliderCollector.h"
#include "battle/pick/TitanSupplies.h"
#include "battle/player/JovPlayerManager.h"
#include "core/events/EventManager.h"
#include "engine/object/GameObject.h"
#include "engine/time/Time.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"

namespace varno {

DESCRIBE(AutoPick, Component) {}

void AutoPick::OnCreated() {
    // Outside titan matches this stays 0, and AutoPickSupply returns before it reads it.
    if (JovUtility::IsTitanMode()) maxTitanEnergy = JovUtility::GetCurrentTitanLevelData()->TitanEnergy();
    colliderCollector = Object().Get<JovColliderCollector>();
    for (Lent<TimerMap>* timers : {&itemTimerMap, &pickUidTimerMap}) {
        timers->reset(SmartReferencePool::Fetch<TimerMap>());
        (*timers)->SetAutoRemove(true);
    }
    subscriptions.Listen(ProxyModelIndex::FightScenePM_spawnItems, this, &AutoPick::OnItemSpawmed);
}

// Or he would put on again what he has just dropped.
void AutoPick::OnItemSpawmed(const ProxyModelUpdateEvent& e) {
    if (e.updateWay != CollectionUpdateWayENUM::Add) return;
    const Shared<const SpawnItemPM> item = e.attachData.Get<SpawnItemPM>();
    if (!item) return;
    const JovSupplyData* supply = ItemDataManager::instance().GetData<JovSupplyData>(item->rid);
    // The hold is on the rid, so other items of the same kind have to wait as well. Supplies that
    // are used at once are exempt.
    if (!supply || !supply->mbAutoUse) itemTimerMap->Start(item->rid, ItemLimitTime);
}

void AutoPick::OnFrame() {
    if (!JovUtility::IsHostPlayerValid()) return;
    // The timers run before the check for a player who is down, so holds go on expiring while he
    // lies there.
    pickUidTimerMap->Update(Time::Delta());
    itemTimerMap->Update(Time::Delta());
    // Who is down would be told that he can't, though he has asked for nothing.
    if (JovUtility::GetHostEntity()->playerState() == E_PLAYER_ST_DYING) return;
    ItemInReach::ForEach(*colliderCollector, [this](const ItemInReach& item) { TryPick(item); });
}

void AutoPick::TryPick(ItemInReach item) {
    // On the ground packageUid is 0 and the uid stands alone; uid 7 in parcel 40 gives 47.
    const int32_t id = item.uid + item.packageUid;
    if (itemTimerMap->IsActive(item.rid) || pickUidTimerMap->IsActive(id)) return;
    if (item.rid == TitanHpId && !JovUtility::GetPlayerControlEntity(JovUtility::GetHostPlayerId())) return;
    // The order matters: AutoPickEquip starts a hold when it agrees, and supplies are asked about
    // only when it has refused.
    if (!AutoPickEquip(item.rid) && !AutoPickSupply(item.rid)) return;
    item.count = 0; // none of it is for the backpack
    item.PickUp(*JovPlayerManager::instance().HostPlayer()->playerEntity());
    // The item stays in the list until the model or a scan says otherwise. Without this hold the
    // request would go out again in the next frame.
    pickUidTimerMap->Start(id, PickLimitTime);
}

bool AutoPick::AutoPickEquip(int32_t rid) {
    const ItemDataManager& items = ItemDataManager::instance();
    const JovEquipmentDataBase* found = items.GetData<JovEquipmentDataBase>(rid);
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    if (!found || !host) return false;
    const Shared<EquipmentPM> slot = host->equipmentSlot.Get(static_cast<int32_t>(found->meEquipmentType));
    // An empty slot takes anything that fits. Otherwise the level must be truly higher: 3 replaces
    // 2, but 2 does not replace 2. If the worn piece has no data there is nothing to compare, and
    // it stays on.
    if (slot && slot->rid > 0) {
        const JovEquipmentDataBase* worn = items.GetData<JovEquipmentDataBase>(slot->rid);
        if (!worn || found->miLv <= worn->miLv) return false;
    }
    itemTimerMap->Start(rid, ItemLimitTime);
    return true;
}

bool AutoPick::AutoPickSupply(int32_t rid) const {
    constexpr int32_t MaxTitanEnergyWrongId = 100010;
    if (!JovUtility::IsTitanMode() || !ItemDataManager::instance().GetData<JovSupplyData>(rid)) return false;
    const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
    // Fullness matters for titan energy alone: with a maximum of 100 it is taken at 99 and refused
    // at 100 with a notice.
    if (!host || rid != TitanEnergyId || host->titanEnergy < maxTitanEnergy) return true;
    EventManager::instance().BroadCast(EventID::BattleWrongTextNotify, MaxTitanEnergyWrongId);
    return false;
}

} // namespace varno
