#pragma once

// Lets the player choose between gold and silver. No request buys these things, so with enough of either it just
// closes.

#include "ui/UIComponent.h"

namespace varno {

class ShopItemBase;

class ShopBuyPanel final : public UIComponent {
public:
    enum class EWidget {
        SilverPriceText,
        GoldPriceText,
        GoldBuyBtn,
        SilverBuyBtn,
        CloseBtn,
        IconImage,
        IconImageAlpha
    };

private:
    bool Init() override;
    void RegisterListener() override;
    void Open(const Shared<ShopItemBase>& item);
    void Hide() { SetActive(false); }

    Shared<ShopItemBase> info;
};

} // namespace varno
