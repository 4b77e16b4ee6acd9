/*
 * A click broadcasts the tab's type, and a tab that hears this event lights up if the type is its
 * own, so the tabs need not know each other.
 */
#include "economy/shop/tabs/ShopSubTypeCell.h"

#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(ShopSubTypeCell, UIComponent) {}

bool ShopSubTypeCell::Init() {
    OnClick(Object(), &ShopSubTypeCell::Click);
    return true;
}

void ShopSubTypeCell::RegisterListener() {
    Listen(EventID::ShopPanel_SubType_Selected,
           [this](EShopItemType chosen) { Widget(EWidget::Highlight)->SetActive(chosen == type); });
}

void ShopSubTypeCell::Click() { EventManager::instance().BroadCast(EventID::ShopPanel_SubType_Selected, type); }

} // namespace varno
