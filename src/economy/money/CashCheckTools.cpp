/*
 * Compares a price with what the player model holds, and either runs the purchase or opens the way
 * to more money: a recharge for cash1, an exchange for cash2, the chest shop for chips. Only the
 * exchange takes the callback along, so after a recharge or a visit to the chests the purchase has
 * to be started anew. Nothing is deducted here.
 */
#include "economy/money/CashCheckTools.h"

#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "economy/chests/ChestShopPanel.h"
#include "economy/money/ExchangePanel.h"
#include "economy/recharge/RechargePanel.h"
#include "economy/shop/ShopTexts.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "economy_generated.h"

namespace varno::CashCheckTools {

namespace {

constexpr int32_t shortOfGold = 18043;
constexpr int32_t shortOfChips = 19236;

void OfferExchange(int32_t silver, const Callback<>& sucess) { OpenScreen<ExchangePanel>(silver, sucess); }

void OfferChests() {
    MessageBox::Show(
        ShopTexts::purchase, shortOfChips, EMsgBtnType::Cancel, {}, EMsgBtnType::Confirm,
        +[] { OpenScreen<ChestShopPanel>(); });
}

} // namespace

void CheckCash(int32_t cashType, int32_t cashNum, const Callback<>& sucess) {
    const Row config = StaticDataManager::instance().GetGameConfig();
    const Shared<PlayerPM>& player = Models().PlayerPM();
    if (cashType == config->Cash1RId()) {
        if (player->cash1 < cashNum) return OfferRecharge();
    } else if (cashType == config->Cash2RId()) {
        // Hands over the whole price, not the shortfall: ExchangePanel subtracts the balance
        // itself and needs the whole to check again later.
        if (player->cash2 < cashNum) return OfferExchange(cashNum, sucess);
    } else if (cashType == config->HatChipRId() || cashType == config->BackpackChipRId()) {
        if (ChipsHeld(cashType) < cashNum) return OfferChests();
    }
    sucess();
}

int32_t ChipsHeld(int32_t rid) {
    const int32_t* held = Models().PlayerPM()->chipMap.Find(rid);
    // A kind without an entry in chipMap counts as none held.
    return held ? *held : 0;
}

void OfferRecharge() {
    MessageBox::Show(ShopTexts::purchase, shortOfGold, EMsgBtnType::Yes, &OpenRechargePanel, EMsgBtnType::No, {});
}

void OpenRechargePanel() {
    OpenScreen<RechargePanel>();
    EventManager::instance().BroadCast(EventID::TFX_CLICK_RECHARGE_SHOP_UI);
}

} // namespace varno::CashCheckTools
