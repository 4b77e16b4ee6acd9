/*
 * Waits for a changed killCount among the remote players and, when the record is the host's,
 * queues his new total as text.
 */
#include "hud/notices/BattleContinueKillNotifyWidget.h"

#include "core/text/NumericStringManager.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

namespace varno {

DESCRIBE(BattleContinueKillNotifyWidget, NotifyQueue) {}

void BattleContinueKillNotifyWidget::RegisterListener() {
    Listen(ProxyModelIndex::FightScenePM_remotePlayers_killCount, [this](const ProxyModelUpdateEvent& change) {
        const Shared<RemoteFightPlayerPM> host = JovUtility::GetPlayerPm(JovUtility::GetHostPlayerId());
        // Changes of other players, or without a host record, are passed over.
        if (host && change.IsOf(host->uid)) Notify(NumericStringManager::GetNumber(host->killCount));
    });
}

} // namespace varno
