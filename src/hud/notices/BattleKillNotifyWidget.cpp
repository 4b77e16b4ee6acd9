/*
 * Turns two kinds of death into entries of one list: the report kept in the fight scene's model,
 * and an event about invented players. Either way an info is fetched, adapts itself to its source
 * and is moved into the queue.
 */
#include "hud/notices/BattleKillNotifyWidget.h"

#include "battle/BattleEvents.h"
#include "protocol/models/FightScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(BattleKillNotifyWidget, NotifyQueue) {}

void BattleKillNotifyWidget::RegisterListener() {
    Listen(ProxyModelIndex::FightScenePM_killReport, &BattleKillNotifyWidget::OnKillReport);
    Listen(EventID::Battle_FakeKillNotify, &BattleKillNotifyWidget::OnFakeKill);
}

void BattleKillNotifyWidget::OnKillReport() {
    // The list has neither signs nor words for what these do.
    const pb::KillByType cause = Models().FightScenePM()->killReport->killby();
    if (cause == pb::KILL_BY_TITAN_FIREARM || cause == pb::KILL_BY_TITAN_SKILL || cause == pb::KILL_BY_PILOT_FIREARM)
        return;
    Lent<BattleKillNotifyInfo> info = FetchInfo();
    info->Adapt(*Models().FightScenePM()->killReport);
    AddInfo(std::move(info));
}

void BattleKillNotifyWidget::OnFakeKill(BroadCastCtx* kill, FakePlayer* attacker, FakePlayer* victim) {
    Lent<BattleKillNotifyInfo> info = FetchInfo();
    // Adapt has to come first: on false the info is not queued, and goes when the function ends.
    if (info->Adapt(*kill, attacker, victim)) AddInfo(std::move(info));
}

} // namespace varno
