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
    Lent<BattleKillNotifyInfo> info = FetchInfo();
    info->Adapt(*Models().FightScenePM()->killReport);
    AddInfo(std::move(info));
}

void BattleKillNotifyWidget::OnFakeKill(BroadCastCtx* kill, FakePlayer* attacker, FakePlayer* victim) {
    Lent<BattleKillNotifyInfo> info = FetchInfo();
    if (info->Adapt(*kill, attacker, victim)) AddInfo(std::move(info));
}

} // namespace varno
