/*
 * Shows the price of the level after the player's present one. A change of tab and a change of
 * either level all end in Refress, which looks the price up again, so no price is stored here.
 */
#include "economy/shop/upgrade/BuyUseChipComponent.h"

#include "data/StaticDataManager.h"
#include "engine/ui/Text.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(BuyUseChipComponent, UIComponent) {}

namespace {

// The agents tab has no price and gets null, which is what makes Refress hide the button.
const fbs::CashData* PriceOfNextLevel(UpGradeType type) {
    const StaticDataManager& data = StaticDataManager::instance();
    const PlayerPM& player = *Models().PlayerPM();
    if (type == UpGradeType::hat) return data.getHatLevelInfo(player.hatLevel + 1)->Cash();
    if (type == UpGradeType::bag) return data.getBackPackLevelInfo(player.backpackLevel + 1)->Cash();
    return nullptr;
}

} // namespace

void BuyUseChipComponent::RegisterListener() {
    Follow(ProxyModelIndex::PlayerPM_hatLevel, &BuyUseChipComponent::Refress);
    Listen(ProxyModelIndex::PlayerPM_backpackLevel, &BuyUseChipComponent::Refress);
}

void BuyUseChipComponent::SetType(UpGradeType to) {
    type = to;
    Refress();
}

void BuyUseChipComponent::Refress() {
    const fbs::CashData* price = PriceOfNextLevel(type);
    SetActive(price != nullptr);
    if (!price) return;
    // Past the return above the type is hat or bag, so one flag settles both icons and the number.
    const bool isHat = type == UpGradeType::hat;
    Widget(EWidget::HatImg)->SetActive(isHat);
    Widget(EWidget::BagImg)->SetActive(!isHat);
    Widget<Text>(isHat ? EWidget::NumHat : EWidget::NumBag)->SetString(std::to_string(price->Count()));
}

} // namespace varno
