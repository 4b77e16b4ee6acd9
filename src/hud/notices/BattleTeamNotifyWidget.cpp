/*
 * Turns a team mate's signal into a line of text with his name, and with the item's name if he
 * marked one. The kind of signal picks the text, and the number sent along is read according to
 * that kind.
 */
#include "hud/notices/BattleTeamNotifyWidget.h"

#include "battle/player/JovPlayerManager.h"
#include "battle/signal/SignalTypes.h"
#include "core/events/EventManager.h"
#include "hud/backpack/Belongings.h"
#include "hud/notices/NoticeText.h"

namespace varno {

DESCRIBE(BattleTeamNotifyWidget, NotifyQueue) {}

namespace {

int32_t TextOfSignal(ESignalMarkType type, ECursorLook look) {
    constexpr int32_t followId = 20013, fleeId = 20014, alarmId = 20015, itemId = 20017;
    switch (type) {
    case ESignalMarkType::Cursor:
        // Only these two looks of the cursor have words. Any other gives 0, for which NoticeText
        // is empty.
        return look == ECursorLook::Follow ? followId : look == ECursorLook::Flee ? fleeId : 0;
    case ESignalMarkType::Item:
        return itemId;
    case ESignalMarkType::Alarm:
        return alarmId;
    default:
        return 0;
    }
}

} // namespace

void BattleTeamNotifyWidget::RegisterListener() {
    Listen(EventID::BattleTeamNotify, &BattleTeamNotifyWidget::OnTeamNotify);
}

void BattleTeamNotifyWidget::OnTeamNotify(ESignalMarkType type, int32_t playerId, int32_t extraId) {
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(playerId);
    // For a cursor extraId is the look, for an item its rid. The cast is harmless for other types,
    // as TextOfSignal reads the look only for a cursor.
    Notify(NoticeText(TextOfSignal(type, static_cast<ECursorLook>(extraId)),
                      {player ? player->name : "", type == ESignalMarkType::Item ? Belongings::NameOf(extraId) : ""}));
}

} // namespace varno
