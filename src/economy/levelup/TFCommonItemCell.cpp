/*
 * Fills a cell with an item's name, count and icon, and marks it while it has the focus.
 */
#include "economy/levelup/TFCommonItemCell.h"

#include "ui/text/LocalizationText.h"
#include "ui/widget/ItemIcon.h"

namespace varno {

DESCRIBE(TFCommonItemCell, UIComponent) {}

void TFCommonItemCell::InitData(int32_t nameId, int32_t count, int32_t rid) {
    Widget<LocalizationText>(EWidget::NAME_TEXT)->SetId(nameId);
    Widget<Text>(EWidget::COUNT_TEXT)->SetString(std::to_string(count));
    SetSpriteByItemRid(Widget<UIImage>(EWidget::ICON_IMAGE), rid);
}

void TFCommonItemCell::SetFocus(bool bFocus) {
    // Both cases set a colour, since a cell that loses the focus must get its white back.
    Widget<UIImage>(EWidget::ICON_IMAGE)->SetColor(bFocus ? Color{0.7f, 1, 0.7f, 1} : Color{1, 1, 1, 1});
    Widget(EWidget::Selected)->SetActive(bFocus);
}

} // namespace varno
