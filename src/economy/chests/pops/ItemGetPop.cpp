/*
 * Announces that items have been received, and shows the price of the selected offer. The two come
 * by separate ways: ChestGetItemsPop opens the pop-up, while the price follows the selection and
 * the rebuilding of the offers, even when the pop-up is hidden.
 */
#include "economy/chests/pops/ItemGetPop.h"

#include "economy/chests/ChestGrids.h"
#include "economy/chests/ChestTexts.h"
#include "economy/chests/ShopChestContainer.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(ItemGetPop, UIComponent) {}

void ItemGetPop::SetUIObject() {
    // The three buttons do the same, as there is nothing here to decide.
    for (const EWidget button : {EWidget::close, EWidget::cancel, EWidget::confirm}) {
        OnClick(button, [this] { SetActive(false); });
    }
    AddWidget<ChestItemGetPopPanel>(EWidget::gridCon);
    price = {Widget(EWidget::siliver), Widget(EWidget::gold), Widget<LocalizationText>(EWidget::siliverText),
             Widget<LocalizationText>(EWidget::goldText)};
    SetActive(false);
}

void ItemGetPop::RegisterListener() {
    Listen(EventID::ChestGetItemsPop, &ItemGetPop::OpenPop);
    Listen(EventID::ChestFrameSelected, &ItemGetPop::SetCoinNum);
    Listen(EventID::ChestFrameChange, &ItemGetPop::SetCoinNum);
}

void ItemGetPop::OpenPop() {
    SetActive(true);
    Widget<LocalizationText>(EWidget::confirmtext)->SetId(ChestTexts::received);
}

void ItemGetPop::SetCoinNum() {
    // Without a selected offer the price shown last stays.
    if (const Shared<ShopChest> chest = ShopChestContainer::GetInstance().GetSelectedElement()) {
        price.Show(chest->isSilverCoin, chest->coinNum);
    }
}

} // namespace varno
