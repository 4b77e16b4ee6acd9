/*
 * Keeps a price and its currency, and has PriceTag draw it against what the player holds whenever
 * either balance changes.
 */
#include "economy/levelup/TFUpgradeBuyButton.h"

#include "economy/money/PriceTag.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(TFUpgradeBuyButton, UIComponent) {}

void TFUpgradeBuyButton::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_cash1, &TFUpgradeBuyButton::ShowCoin);
    Listen(ProxyModelIndex::PlayerPM_cash2, &TFUpgradeBuyButton::ShowCoin);
}

void TFUpgradeBuyButton::SetCoin(std::optional<int32_t> icoin, bool bGold) {
    // A hidden button gets a price of 0, so that ShowCoin, which the balances can still call, has
    // a number to work with.
    SetActive(icoin.has_value());
    price = icoin.value_or(0);
    isGold = bGold;
    ShowCoin();
}

void TFUpgradeBuyButton::ShowCoin() {
    const int32_t held = isGold ? Models().PlayerPM()->cash1 : Models().PlayerPM()->cash2;
    PriceTag::ShowPayable(Widget<Text>(EWidget::COIN_TEXT), price, held);
}

} // namespace varno
