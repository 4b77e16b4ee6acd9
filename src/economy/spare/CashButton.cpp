#include "economy/spare/CashButton.h"

#include "economy/money/CashIcon.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(CashButton, UIComponent) {}

void CashButton::SetCash(int32_t rid, int32_t num) {
    Widget<Image>(EWidget::cashIcon)->SetSprite(CashIcon::SpriteOf(rid));
    Widget<Text>(EWidget::cashNum)->SetString(std::to_string(num));
}

} // namespace varno
