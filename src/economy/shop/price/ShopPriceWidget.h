#pragma once

// The buttons for a thing that the player does not own: one for each price, and one that leads to where it is to be had
// otherwise. Whatever their names say, "silver" has the first price and "gold" the second.

#include "ui/UIComponent.h"

namespace varno {

class ShopItemBase;

class ShopPriceWidget final : public UIComponent {
public:
    enum class EWidget {
        UnableText,
        SilverRoot,
        GoldRoot,
        SilverImage,
        SilverText,
        GoldImage,
        GoldText,
        GotoShop,
        ReasonText,
        RedPoint
    };

    void SetPrice(const Shared<ShopItemBase>& item);
    void OnFrame() override;

private:
    bool Init() override;
    bool HasTrialVideo() const;
    void ClickBuyUseCash(size_t index);
    void ClickGotoUpGrade();

    Shared<ShopItemBase> info;
    // Since the trial's button was last looked after.
    float timeUpdate = 0;
};

} // namespace varno
