#pragma once

#include "economy/shop/model/EShopItemType.h"
#include "ui/UIComponent.h"

namespace varno {

// The tab of a parachute's pattern, or of its cloth.
class ShopSubTypeCell final : public UIComponent {
public:
    enum class EWidget { Highlight };

    void Click();

    EShopItemType type = EShopItemType::None;

private:
    bool Init() override;
    void RegisterListener() override;
};

} // namespace varno
