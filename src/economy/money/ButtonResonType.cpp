/*
 * Sends the player to one of two money screens; a way that matches neither test opens nothing.
 */
#include "economy/money/ButtonResonType.h"

#include "economy/recharge/MonthCardPanel.h"
#include "lobby/shell/rewards/FirstChargePanel.h"

namespace varno {

void GoThere(ButtonResonType way) {
    if (way == ButtonResonType::GotoRecharge) OpenScreen<FirstChargePanel>();
    if (way == ButtonResonType::GotoMonthCard) OpenScreen<MonthCardPanel>();
}

} // namespace varno
