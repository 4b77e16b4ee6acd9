#pragma once

// What the team mates say with their signals.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

class BattleTeamNotifyWidget final : public NotifyWidget<SimpleNotifyCell> {
    void RegisterListener() override;
    void OnTeamNotify(int32_t notifyType, int32_t playerId, int32_t extraId);
};

} // namespace varno
