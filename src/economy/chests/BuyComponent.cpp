/*
 * Writes the price on the buy button anew when another chest is chosen or the offers change. The
 * choice itself lies in ShopChestContainer.
 */
#include "economy/chests/BuyComponent.h"

#include "economy/chests/ChestPrice.h"
#include "economy/chests/ShopChestContainer.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(BuyComponent, UIComponent) {}

void BuyComponent::RegisterListener() {
    Listen(EventID::ChestFrameSelected, &BuyComponent::RefressBtn);
    Listen(EventID::ChestFrameChange, &BuyComponent::RefressBtn);
}

void BuyComponent::RefressBtn() {
    const Shared<ShopChest> chest = ShopChestContainer::GetInstance().GetSelectedElement();
    // With no chest chosen, the last price stays.
    if (!chest) return;
    const Ref<LocalizationText> text = Widget<LocalizationText>(EWidget::CoinNum);
    // Both currencies share one text here, so it is given twice and only the coin beside it
    // changes.
    ChestPrice{Widget(EWidget::silverCoin), Widget(EWidget::goldCoin), text, text}.Show(chest->isSilverCoin,
                                                                                        chest->coinNum);
}

} // namespace varno
