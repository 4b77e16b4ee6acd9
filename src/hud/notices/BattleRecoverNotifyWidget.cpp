/*
 * Shows the recovered health as a bare number, without a localized text. The listener is handed no
 * value, so it reads the amount from the model.
 */
#include "hud/notices/BattleRecoverNotifyWidget.h"

#include "core/text/NumericStringManager.h"
#include "protocol/models/FightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleRecoverNotifyWidget, NotifyQueue) {}

void BattleRecoverNotifyWidget::RegisterListener() {
    Listen(ProxyModelIndex::FightPlayerPM_hpRecoveryAmount,
           [this] { Notify(NumericStringManager::GetNumber(Models().FightPlayerPM()->hpRecoveryAmount)); });
}

} // namespace varno
