/*
 * Time and changes of the item list both end in one flag, needRefresh, so several changes between
 * two frames cost a single sphere search. The search goes from collider to wrapper to item, and
 * TryPick asks the server for those with one of two rids. A timer per item uid holds back a
 * repeated request. Init must run first, since OnFrame does nothing until there is a titan.
 */
#include "battle/pick/TitanAutoPick.h"

#include "battle/entity/JovAbstractEntityDataSheet.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/ItemSpawnWrapper.h"
#include "battle/pick/TitanSupplies.h"
#include "core/events/EventManager.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/time/Time.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(TitanAutoPick, Component) {}

void TitanAutoPick::Init(JovAbstractPlayer& titan, JovAbstractEntityDataSheet& sheet) {
    titanEntity = &titan;
    dataSheet = &sheet;
    titanUid = titan.entityUid;
    playerUid = JovUtility::GetVehicleDriver(titanUid);
    const Shared<RemoteFightPlayerPM> pilot = JovUtility::GetPlayerPm(playerUid);
    // The event tells of later changes only, so the starting state comes from the record; without
    // a record it stays off.
    isActive = pilot && pilot->spawnTitan->isActive;
    pickUidTimerMap.reset(SmartReferencePool::Fetch<TimerMap>());
    pickUidTimerMap->SetAutoRemove(true);
    subscriptions.Listen(EventID::Actor_Titan_DriveState_Update, this, &TitanAutoPick::OnDriveStateUpdate);
    subscriptions.Listen(ProxyModelIndex::FightScenePM_spawnItems, this, [this] { needRefresh = true; });
}

void TitanAutoPick::OnDriveStateUpdate(int32_t player, int32_t titan, bool inside) {
    if (player == playerUid && titan == titanUid) isActive = inside;
}

void TitanAutoPick::OnFrame() {
    if (!titanEntity) return;
    pickUidTimerMap->Update(Time::Delta());
    curTime += Time::Delta();
    if (curTime > checkInterval) {
        curTime = 0;
        needRefresh = true;
    }
    // The exchange stands first so that a request made while the pilot is outside is dropped, not
    // kept for his return.
    if (std::exchange(needRefresh, false) && isActive) RefreshList();
}

void TitanAutoPick::RefreshList() {
    constexpr uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::TitanPick);
    for (const Ref<Collider>& collider : Physics::FindInSphere(Object().Position(), radius, layers)) {
        const Ref<ItemSpawnWrapper> wrapper = collider->Object().Get<ItemSpawnWrapper>();
        if (!wrapper) continue;
        const Ref<ItemEntity> item = ItemDataManager::instance().GetItemEntity(wrapper->uid);
        if (item && (item->Rid() == TitanHpId || item->Rid() == TitanScoreId)) TryPick(wrapper->uid, item->Rid());
    }
}

void TitanAutoPick::TryPick(int32_t uid, int32_t rid) {
    constexpr int32_t MaxTitanHpWrongId = 100011;
    // No timer is started here, so the first scan after the titan has lost hp can take the kit.
    if (rid == TitanHpId && IsHpMax()) {
        if (playerUid == JovUtility::GetHostPlayerId())
            EventManager::instance().BroadCast(EventID::BattleWrongTextNotify, MaxTitanHpWrongId);
        return;
    }
    // Scans come about twice within PickLimitTime; the one half a second after a request finds the
    // timer running and sends nothing.
    if (pickUidTimerMap->IsActive(uid)) return;
    JovCommoncmd::SendPickUpItem(*titanEntity, uid, 0);
    pickUidTimerMap->Start(uid, PickLimitTime);
}

bool TitanAutoPick::IsHpMax() const {
    const Shared<FightVehiclePM> titan = JovUtility::GetVehiclePm(titanUid);
    // A missing record counts as full, so no kit is spent.
    return !titan || titan->hp >= dataSheet->MaxHp;
}

} // namespace varno
