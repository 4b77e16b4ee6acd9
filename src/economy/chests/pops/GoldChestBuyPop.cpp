/*
 * Asks the player to confirm a price, and tells ChestReports the answer. Two events lead here: one
 * makes the pop-up fetch the selected offer from ShopChestContainer, the other brings a chest from
 * the shelf. Both end in OpenPopAndSetData with a ListChest, so the buttons deal with one kind of
 * record.
 */
#include "economy/chests/pops/GoldChestBuyPop.h"

#include "economy/chests/ChestGrids.h"
#include "economy/chests/ChestReports.h"
#include "economy/chests/ShopChestContainer.h"
#include "economy/money/CashCheckTools.h"
#include "engine/ui/Image.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(GoldChestBuyPop, UIComponent) {}

void GoldChestBuyPop::SetUIObject() {
    // Closing this way reports nothing, unlike the cancel button.
    OnClick(EWidget::close, [this] { SetActive(false); });
    OnClick(EWidget::confirm, &GoldChestBuyPop::ClickConfirm);
    OnClick(EWidget::cancel, &GoldChestBuyPop::ClickCancel);
    AddWidget<ShopChestItemPopPanel>(EWidget::GridItem);
    // Has to be filled before the first Show, which works on these widgets.
    price = {Widget(EWidget::siliver), Widget(EWidget::gold), Widget<LocalizationText>(EWidget::siliverText),
             Widget<LocalizationText>(EWidget::goldText)};
    SetActive(false);
}

void GoldChestBuyPop::RegisterListener() {
    Listen(EventID::ChestBuyGoldChestPop, &GoldChestBuyPop::OpenPop);
    Listen(EventID::ChestBuyGoldChestPop2, &GoldChestBuyPop::OpenPopAndSetData);
}

void GoldChestBuyPop::OpenPop() {
    const Shared<ShopChest> offer = ShopChestContainer::GetInstance().GetSelectedElement();
    if (!offer) return;
    // The offer is copied into a passing ListChest that is never put on the shelf. Its time, type
    // and items keep their defaults, as this pop-up does not read them.
    const auto chest = MakeShared<ListChest>();
    chest->SetUniqueID(offer->GetUniqueID());
    chest->CostType = offer->coinType;
    chest->isSiliverCoin = offer->isSilverCoin;
    chest->UnLockCost = offer->coinNum;
    chest->ItemSprite = offer->imgSprite;
    chest->descrip = offer->descrip;
    OpenPopAndSetData(chest);
}

void GoldChestBuyPop::OpenPopAndSetData(const Shared<ListChest>& chest) {
    if (!chest) return;
    // Kept for the buttons, which use it without a test; it is therefore set before the pop-up
    // becomes visible.
    shopchest = chest;
    SetActive(true);
    price.Show(chest->isSiliverCoin, chest->UnLockCost);
    Widget<Image>(EWidget::chestImg)->SetSprite(chest->ItemSprite);
    Widget<LocalizationText>(EWidget::confirmtext)->SetId(chest->descrip);
}

void GoldChestBuyPop::ClickConfirm() {
    // There is no request that could follow.
    CashCheckTools::CheckCash(shopchest->CostType, shopchest->UnLockCost, {this, [] {}});
    SetActive(false);
    ChestReports::Confirmed(shopchest->GetUniqueID());
}

void GoldChestBuyPop::ClickCancel() {
    ChestReports::Cancelled(shopchest->GetUniqueID());
    SetActive(false);
}

} // namespace varno
