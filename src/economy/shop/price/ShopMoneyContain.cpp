/*
 * Draws up to two prices from an item's list, and shows the text of reasonID when none of them is
 * above zero.
 */
#include "economy/shop/price/ShopMoneyContain.h"

#include "economy/money/PriceTag.h"
#include "economy/shop/model/ShopItemBase.h"
#include "ui/text/LocalizationText.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(ShopMoneyContain, UIComponent) {}

void ShopMoneyContain::SetMoney(const ShopItemBase& item) {
    const auto& prices = item.cashDtoList;
    const auto show = [this](const pb::CashDTO& price, EWidget icon, EWidget text) {
        PriceTag::Show(Widget<Image>(icon), Widget<Text>(text), price.cashtype(), price.count());
    };
    if (prices.size() > 0) show(*prices[0], EWidget::Money1Sprite, EWidget::Money1Text);
    if (prices.size() > 1) show(*prices[1], EWidget::Money2Sprite, EWidget::Money2Text);

    const bool costs = std::ranges::any_of(prices, [](const auto& price) { return price->count() > 0; });
    // A single price of 0 hides this slot and leaves just the text. Two prices of 0 keep both
    // slots and show the text as well, since the second slot goes by the length of the list.
    Widget(EWidget::Money1Contain)->SetActive(costs || prices.size() > 1);
    Widget(EWidget::Money2Contain)->SetActive(prices.size() > 1);
    Widget<LocalizationText>(EWidget::NoMoneyText)->SetId(item.reasonID);
    Widget(EWidget::NoMoneyText)->SetActive(!costs);
}

} // namespace varno
