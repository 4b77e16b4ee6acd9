#include "economy/chests/pops/UnlockChestPop.h"

#include "economy/chests/ChestTexts.h"
#include "economy/chests/shelf/ListChest.h"
#include "economy/money/CashCheckTools.h"
#include "lobby/LobbyEvents.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/text/LocalizationText.h"
#include "ui/window/MessageBox.h"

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
    freelevel->SetText(chest->levelDescrip + std::string(freelevel->LocalizationStr()));
    Widget(EWidget::siliver)->SetActive(false);
    Widget<Text>(EWidget::goldText)->SetString(std::to_string(chest->UnLockCost));
    Widget<LocalizationText>(EWidget::confirmtext)->Format(ChestTexts::unlockFor, {chest->UnLockCost});
}

void UnlockChestPop::ClickConfirm() {
    const Shared<PlayerPM>& player = Models().PlayerPM();
    if ((listChest->isSiliverCoin ? player->cash2 : player->cash1) >= listChest->UnLockCost) return SetActive(false);
    if (!listChest->isSiliverCoin) return CashCheckTools::OfferRecharge();
    MessageBox::Show(ChestTexts::shortTitle, ChestTexts::shortOfSilver, EMsgBtnType::Confirm, {});
}

} // namespace varno
