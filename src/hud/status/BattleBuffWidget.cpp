/*
 * Keeps one cell for each buff rid, with a count of how many of that rid the host and his titan
 * bear. Changes from the server arrive in HandleEvent one at a time, while CatchUp rebuilds the
 * bar from the full records. cellMap and timerMap share the rid as their key. A buff ends when its
 * count falls to zero or its time is up, and OnTimeUp then gives the cell back to the pool.
 */
#include "hud/status/BattleBuffWidget.h"

#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "hud/status/BattleBuffCell.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightVehiclePM.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(BattleBuffWidget, UIComponent) {}

namespace {

// What he got for watching a video lasts until the server takes it away. 0 is none.
int32_t RewardedBuff() { return JovUtility::IsTitanMode() ? Models().FightPlayerPM()->advSupplyBuffRId : 0; }

} // namespace

bool BattleBuffWidget::Init() {
    pool = Widget<SimpleObjPool>(Object());
    pool->Init(5, [this](GameObject& copy) -> Ref<Component> { return AddWidget<BattleBuffCell>(copy); });
    timerMap.reset(SmartReferencePool::Fetch<TimerMap>());
    timerMap->SetAutoRemove(true);
    timerMap->OnTimeUp = {this, &BattleBuffWidget::OnTimeUp};

    // The reward gets a cell but no timer, as its end is not known here.
    if (RewardedBuff() > 0) AddBuff(RewardedBuff());
    CatchUp();
    return true;
}

void BattleBuffWidget::RegisterListener() {
    Listen(ProxyModelIndex::FightScenePM, &BattleBuffWidget::CatchUp);
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_attachedBuffEffects,
           [this](const ProxyModelUpdateEvent& change) {
               if (change.IsOf(JovUtility::GetHostPlayerId())) HandleEvent(change);
           });
    Listen(ProxyModelIndex::FightScenePM_vehicles_attachedBuffEffects, [this](const ProxyModelUpdateEvent& change) {
        // The titan's uid is looked up at each change, so a new titan is followed without
        // listening again.
        if (change.IsOf(JovUtility::GetPlayerTitanUid(JovUtility::GetHostPlayerId()))) HandleEvent(change);
    });
}

void BattleBuffWidget::Close() {
    // From here on timerMap is null, which UpdateFloat checks before it uses it.
    timerMap.reset();
    UIComponent::Close();
}

void BattleBuffWidget::HandleEvent(const ProxyModelUpdateEvent& change) {
    const auto buff = change.attachData.Get<BuffEffectPM>();
    if (!buff) return;
    if (change.updateWay == CollectionUpdateWayENUM::Add) timerMap->Start(buff->rid, AddBuff(buff->rid).TotalTime());
    if (change.updateWay == CollectionUpdateWayENUM::Remove) RemoveBuff(buff->rid);
}

// After a rejoin or a lost link.
void BattleBuffWidget::CatchUp() {
    for (const auto& [rid, cell] : cellMap) {
        // The reward's cell stays: showAll passes over that rid too, so the cell would not come
        // back.
        if (rid == RewardedBuff()) continue;
        // With the count at 1, the decrement in RemoveBuff reaches 0 and the cell goes, however
        // many held it.
        cell->referenceCnt = 1;
        RemoveBuff(rid);
    }
    const auto showAll = [this](const auto& bearer) {
        if (!bearer) return;
        for (const auto& [uid, buff] : bearer->attachedBuffEffects) {
            if (buff->rid == RewardedBuff()) continue;
            // remainTime is in milliseconds. For a buff of 10 s, 3200 starts the timer at 3.2 and
            // 12000 is cut to 10, while 0 or less starts it with the whole 10.
            const float whole = AddBuff(buff->rid).TotalTime(), left = static_cast<float>(buff->remainTime) / 1000;
            timerMap->Start(buff->rid, left > 0 ? std::min(left, whole) : whole);
        }
    };
    showAll(JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId()));
    showAll(JovUtility::GetPlayerTitanVehiclePm(JovUtility::GetHostPlayerId()));
}

BattleBuffCell& BattleBuffWidget::AddBuff(int32_t rid) {
    // A new rid gets an empty entry here, and the reference lets the fetched cell go straight into
    // the map.
    Ref<BattleBuffCell>& cell = cellMap[rid];
    if (!cell) {
        cell = pool->FetchComponent<BattleBuffCell>();
        cell->SetBuff(rid);
    }
    ++cell->referenceCnt;
    return *cell;
}

void BattleBuffWidget::RemoveBuff(int32_t rid) {
    const Ref<BattleBuffCell>* cell = cellMap.Find(rid);
    // If pilot and titan both bear the rid, the first removal leaves a count of 1 and the cell
    // stays.
    if (!cell || --(*cell)->referenceCnt > 0) return;
    timerMap->ForceTimeOut(rid);
    // The reward has no timer that would report its end.
    OnTimeUp(rid);
}

void BattleBuffWidget::OnTimeUp(int32_t rid) {
    const Ref<BattleBuffCell>* cell = cellMap.Find(rid);
    // RemoveBuff may reach this twice for one rid, through the timer and directly. The second call
    // finds no cell and does nothing.
    if (!cell) return;
    pool->Release(&(*cell)->Object());
    cellMap.Remove(rid);
}

void BattleBuffWidget::UpdateFloat(float deltaTime) {
    if (!timerMap) return;
    timerMap->Update(deltaTime);
    // Rounded up, so 0.2 s still shows as 1 and the number does not vanish before the time is up.
    for (const auto& [rid, cell] : cellMap) cell->SetTime(ToInteger(std::ceil(timerMap->GetLeftTime(rid))));
}

} // namespace varno
