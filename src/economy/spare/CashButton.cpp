/*
 * Shows a price by handing its own icon and number widgets to PriceTag.
 */
#include "economy/spare/CashButton.h"

#include "economy/money/PriceTag.h"

namespace varno {

DESCRIBE(CashButton, UIComponent) {}

void CashButton::SetCash(int32_t rid, int32_t num) {
    PriceTag::Show(Widget<Image>(EWidget::cashIcon), Widget<Text>(EWidget::cashNum), rid, num);
}

} // namespace varno
