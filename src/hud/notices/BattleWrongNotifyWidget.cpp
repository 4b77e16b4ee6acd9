/*
 * Gathers failures from two events and from the status that the server sets. Error ids are
 * filtered through the table of errors, while a text id is shown as it is.
 */
#include "hud/notices/BattleWrongNotifyWidget.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "hud/notices/NoticeText.h"
#include "protocol/models/GameSystemPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "common_generated.h"

namespace varno {

DESCRIBE(BattleWrongNotifyWidget, NotifyQueue) {}

void BattleWrongNotifyWidget::RegisterListener() {
    Listen(EventID::BattleWrongNotify, &BattleWrongNotifyWidget::OnError);
    Listen(EventID::BattleWrongTextNotify, [this](int32_t textId) { Notify(NoticeText(textId)); });
    Listen(duskmoray::ProxyModelIndex::GameSystemPM_status,
           [this] { OnError(ProxyModelManager::instance().duskmorayProxyModelHandler().GameSystemPM()->status); });
}

void BattleWrongNotifyWidget::OnError(int32_t errorId) {
    // Others are for the message box, or for nobody.
    constexpr int32_t forTheBattleScreen = 0;
    // An id that is not in the table gives an empty row and no notice, so a status without an
    // entry passes silently.
    const Row error = StaticDataManager::instance().errorInfoMap.Get(errorId);
    if (error && error->Type() == forTheBattleScreen) Notify(NoticeText(error->TextId()));
}

} // namespace varno
