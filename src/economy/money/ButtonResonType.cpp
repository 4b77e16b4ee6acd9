#include "economy/money/ButtonResonType.h"

#include "economy/money/MonthCard.h"
#include "lobby/shell/rewards/FirstChargePanel.h"

namespace varno {

void GoThere(ButtonResonType way) {
    if (way == ButtonResonType::GotoRecharge) FirstChargePanel::Open();
    if (way == ButtonResonType::GotoMonthCard) MonthCard::Open();
}

} // namespace varno
