/*
 * Offers a locked place on the shelf for its price, next to the level that frees it. The chosen
 * ListChest arrives with ChestUnlockPop and is kept until the player confirms.
 */
#include "economy/chests/pops/UnlockChestPop.h"

#include "economy/chests/ChestTexts.h"
#include "economy/chests/shelf/ListChest.h"
#include "economy/money/ShopCash.h"
#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(UnlockChestPop, UIComponent) {}

void UnlockChestPop::SetUIObject() {
    OnClick(EWidget::close, [this] { SetActive(false); });
    OnClick(EWidget::cancel, [this] { SetActive(false); });
    OnClick(EWidget::confirm, &UnlockChestPop::ClickConfirm);
    SetActive(false);
}

void UnlockChestPop::RegisterListener() { Listen(EventID::ChestUnlockPop, &UnlockChestPop::OpenPop); }

void UnlockChestPop::OpenPop(const Shared<ListChest>& chest) {
    SetActive(true);
    listChest = chest;
    const Ref<LocalizationText> freelevel = Widget<LocalizationText>(EWidget::freelevel);
    freelevel->SetId(ChestTexts::freeAtLevel);
    // SetId has to come first: the localized words are read back from the widget and the level
    // text is put in front of them.
    freelevel->SetText(chest->levelDescrip + std::string(freelevel->LocalizationStr()));
    Widget(EWidget::siliver)->SetActive(false);
    Widget<Text>(EWidget::goldText)->SetString(std::to_string(chest->UnLockCost));
    Widget<LocalizationText>(EWidget::confirmtext)->Format(ChestTexts::unlockFor, {chest->UnLockCost});
}

void UnlockChestPop::ClickConfirm() {
    using enum ShopCash::CashType;
    // The pop-up closes only if the payment check says yes; otherwise it stays open with the same
    // place. A ListChest has isSiliverCoin false by default, so gold is checked unless that was
    // changed.
    if (ShopCash::CheckCanPay(listChest->isSiliverCoin ? siliver : gold, listChest->UnLockCost)) SetActive(false);
}

} // namespace varno
