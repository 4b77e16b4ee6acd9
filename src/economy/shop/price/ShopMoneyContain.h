#pragma once

#include "ui/UIComponent.h"

namespace varno {

class ShopItemBase;

// The price tag on a cell: one or two prices, or how the thing is to be had without money.
class ShopMoneyContain final : public UIComponent {
public:
    enum class EWidget {
        Money1Contain,
        Money2Contain,
        Money1Sprite,
        Money1Text,
        Money2Sprite,
        Money2Text,
        NoMoneyText
    };

    void SetMoney(const ShopItemBase& item);
};

} // namespace varno
