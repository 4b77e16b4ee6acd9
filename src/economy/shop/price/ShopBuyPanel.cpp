/*
 * Shows an item's two prices and closes once the chosen one can be paid. The item comes with the
 * event that opens the panel and is kept in info for the buttons. The panel also hides whenever
 * the shop itself opens.
 */
#include "economy/shop/price/ShopBuyPanel.h"

#include "economy/money/ShopCash.h"
#include "economy/shop/model/ShopItemBase.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(ShopBuyPanel, UIComponent) {}

bool ShopBuyPanel::Init() {
    OnClick(EWidget::GoldBuyBtn, [this] {
        if (ShopCash::CheckCanPay(ShopCash::CashType::gold, info->cash1)) Hide();
    });
    OnClick(EWidget::SilverBuyBtn, [this] {
        if (ShopCash::CheckCanPay(ShopCash::CashType::siliver, info->cash2)) Hide();
    });
    OnClick(EWidget::CloseBtn, &ShopBuyPanel::Hide);
    // Hidden until Open has set info, which both price buttons read without a check.
    Hide();
    return true;
}

void ShopBuyPanel::RegisterListener() {
    Listen(EventID::ShopPanel_BuyPanel_Opened, &ShopBuyPanel::Open);
    Listen(EventID::ShopPanel_Opened, &ShopBuyPanel::Hide);
}

void ShopBuyPanel::Open(const Shared<ShopItemBase>& item) {
    SetActive(true);
    info = item;
    // A negative price shows as 0, while the payment check still gets the raw value.
    Widget<Text>(EWidget::GoldPriceText)->SetString(std::to_string(std::max(item->cash1, 0)));
    Widget<Text>(EWidget::SilverPriceText)->SetString(std::to_string(std::max(item->cash2, 0)));
    for (const EWidget icon : {EWidget::IconImage, EWidget::IconImageAlpha}) {
        Widget<Image>(icon)->SetSprite(item->sprite);
        // Comparing the two conditions leaves exactly one icon on: IconImage for parachutes,
        // IconImageAlpha for the rest.
        Widget(icon)->SetActive(IsParachute(item->type) == (icon == EWidget::IconImage));
    }
}

} // namespace varno
