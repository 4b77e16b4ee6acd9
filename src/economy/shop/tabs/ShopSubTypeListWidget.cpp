/*
 * Makes the tabs for a parachute's pattern and cloth and opens with the pattern.
 */
#include "economy/shop/tabs/ShopSubTypeListWidget.h"

#include "economy/shop/tabs/ShopSubTypeCell.h"

namespace varno {

DESCRIBE(ShopSubTypeListWidget, UIComponent) {}

bool ShopSubTypeListWidget::Init() {
    const Ref<ShopSubTypeCell> pattern = AddWidget<ShopSubTypeCell>(EWidget::ParachutePattern);
    pattern->type = EShopItemType::ParachutePattern;
    AddWidget<ShopSubTypeCell>(EWidget::ParachuteBackground)->type = EShopItemType::ParachuteBackground;
    // Comes after the types are set, since the click sends out the cell's type, which is None
    // until then.
    pattern->Click();
    return true;
}

} // namespace varno
