#pragma once

// The points of health that the host has just got back.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

class BattleRecoverNotifyWidget final : public NotifyWidget<WaveNotifyCell> {
    void RegisterListener() override;
};

} // namespace varno
