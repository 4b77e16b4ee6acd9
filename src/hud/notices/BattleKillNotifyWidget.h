#pragma once

// The list of the latest deaths, the newest on top.

#include "hud/notices/BattleKillNotifyCell.h"
#include "hud/notices/BattleKillNotifyInfo.h"
#include "ui/notify/NotifyWidget.h"

namespace varno {

class BattleKillNotifyWidget final : public NotifyWidget<BattleKillNotifyCell, BattleKillNotifyInfo> {
    void RegisterListener() override;
    void OnCellStart(NotifyCell* cell) override { cell->Object().MoveFirst(); }
    void OnKillReport();
    void OnFakeKill(BroadCastCtx* kill, FakePlayer* attacker, FakePlayer* victim);
};

} // namespace varno
