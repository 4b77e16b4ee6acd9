#pragma once

// Why something could not be done, be it refused here or by the server.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/SimpleNotifyCell.h"

namespace varno {

class BattleWrongNotifyWidget final : public NotifyWidget<SimpleNotifyCell> {
    void RegisterListener() override;
    void OnError(int32_t errorId);
};

} // namespace varno
