/*
 * Writes the player's balances into the bar when they change, and can hold back a prize that is
 * already booked. KeepSecret freezes silver and gold in withoutPrize, Refress prefers that copy to
 * the live model, and Reveal drops it. Both find the bar through a static reference that
 * SetUIObject fills, and do nothing while there is none.
 */
#include "economy/money/MoneyTopPanel.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "engine/ui/Text.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(MoneyTopPanel, UIComponent) {}

void MoneyTopPanel::SetUIObject() {
    bar = this;
    CashTypeChange(CashTopType::cashItem);
}

void MoneyTopPanel::RegisterListener() {
    Listen(EventID::CashType_Show, &MoneyTopPanel::CashTypeChange);
    Follow(ProxyModelIndex::PlayerPM_cash1, &MoneyTopPanel::Refress);
    Listen(ProxyModelIndex::PlayerPM_cash2, &MoneyTopPanel::Refress);
    Listen(ProxyModelIndex::PlayerPM_chipMap, &MoneyTopPanel::Refress);
}

// A screen that closes after it has nothing more to reveal.
void MoneyTopPanel::RemoveListener() {
    // A newer bar may have taken the place already, and the removal of an older one must not wipe
    // it out.
    if (bar == this) bar = nullptr;
}

void MoneyTopPanel::KeepSecret(int32_t cashRid, int32_t paid) {
    if (!bar) return;
    const bool isGold = cashRid == StaticDataManager::instance().GetGameConfig()->Cash1RId();
    const PlayerPM& player = *Models().PlayerPM();
    // Call it before the payment has been booked, or it is subtracted twice. With 100 gold held
    // and 30 paid the bar stays at 70, even if the prize brings 50 back. A kind other than gold is
    // taken off the silver.
    bar->withoutPrize = {player.cash2 - (isGold ? 0 : paid), player.cash1 - (isGold ? paid : 0)};
    bar->Refress();
}

void MoneyTopPanel::Reveal() {
    if (!bar) return;
    bar->withoutPrize.reset();
    bar->Refress();
}

void MoneyTopPanel::Refress() {
    const auto show = [this](EWidget text, int32_t num) { Widget<Text>(text)->SetString(std::to_string(num)); };
    const Row config = StaticDataManager::instance().GetGameConfig();
    const Money money = withoutPrize.value_or(Money{Models().PlayerPM()->cash2, Models().PlayerPM()->cash1});
    show(EWidget::Money1Text, money.silver);
    show(EWidget::Monet2Text, money.gold);
    // Chips are read live, even while a prize is kept secret.
    show(EWidget::Chip1Text, CashCheckTools::ChipsHeld(config->HatChipRId()));
    show(EWidget::Chip2Text, CashCheckTools::ChipsHeld(config->BackpackChipRId()));
}

void MoneyTopPanel::CashTypeChange(CashTopType type) {
    const bool chips = type == CashTopType::chipItem;
    for (const EWidget money : {EWidget::Money1Img, EWidget::Money2Img}) Widget(money)->SetActive(!chips);
    for (const EWidget chip : {EWidget::Chip1Img, EWidget::Chip2Img}) Widget(chip)->SetActive(chips);
}

} // namespace varno
