#pragma once

// What the team mates say with their signals.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

enum class ESignalMarkType : int32_t;

class BattleTeamNotifyWidget final : public NotifyWidget<SimpleNotifyCell> {
    void RegisterListener() override;
    void OnTeamNotify(ESignalMarkType type, int32_t playerId, int32_t extraId);
};

} // namespace varno
