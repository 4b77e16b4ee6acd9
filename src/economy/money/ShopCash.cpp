/*
 * Compares a price with the player's balance in that kind of money and answers whether it
 * suffices, with a box when it does not. It neither sends nor deducts anything.
 */
#include "economy/money/ShopCash.h"

#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/shop/ShopTexts.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "economy_generated.h"

namespace varno::ShopCash {

bool CheckCanPay(CashType type, int32_t price) {
    const auto covers = [price](int32_t held, int32_t shortText) {
        if (held < price) MessageBox::Show(ShopTexts::purchase, shortText, EMsgBtnType::Confirm, {});
        return held >= price;
    };
    const PlayerPM& player = *Models().PlayerPM();
    const Row config = StaticDataManager::instance().GetGameConfig();
    switch (type) {
    case CashType::gold:
        // Gold does not go through covers, because its box offers a recharge instead of only
        // naming the lack.
        if (player.cash1 < price) CashCheckTools::OfferRecharge();
        return player.cash1 >= price;
    case CashType::siliver:
        return covers(player.cash2, ShopTexts::shortOfSilver);
    case CashType::hat:
        return covers(CashCheckTools::ChipsHeld(config->HatChipRId()), ShopTexts::shortOfHatChips);
    case CashType::backpack:
        return covers(CashCheckTools::ChipsHeld(config->BackpackChipRId()), ShopTexts::shortOfBackpackChips);
    }
    // Reached by a number cast to CashType that has no enumerator: they run from 36001 to 36004,
    // so 36005 ends here.
    return false;
}

} // namespace varno::ShopCash
