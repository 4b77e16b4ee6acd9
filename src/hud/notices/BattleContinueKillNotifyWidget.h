#pragma once

// Tells the host with each of his kills how many he has.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

class BattleContinueKillNotifyWidget final : public NotifyWidget<WaveNotifyCell> {
    void RegisterListener() override;
};

} // namespace varno
