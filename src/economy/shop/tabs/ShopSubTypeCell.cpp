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
           [this](int32_t chosen) { Widget(EWidget::Highlight)->SetActive(EShopItemType(chosen) == type); });
}

void ShopSubTypeCell::Click() {
    EventManager::instance().BroadCast(EventID::ShopPanel_SubType_Selected, static_cast<int32_t>(type));
}

} // namespace varno
