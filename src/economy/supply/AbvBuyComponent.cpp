/*
 * Sells a supply for gold in three stages: fressUI stores the mode and the offer and shows the
 * price, ClickBuy hands the price to CashCheckTools, and Buy, its callback, sends the request and
 * hides the offer. fressUI has to come first, since Buy relies on what it stored.
 */
#include "economy/supply/AbvBuyComponent.h"

#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/supply/AdvSupplyPanel.h"
#include "economy/supply/SupplyTexts.h"
#include "engine/ui/Text.h"
#include "ui/text/LocalizationText.h"

#include "economy_generated.h"

namespace varno {

DESCRIBE(AbvBuyComponent, UIComponent) {}

void AbvBuyComponent::fressUI(pb::FightMode mode, UIComponent& offer) {
    fightMode = mode;
    comp = &offer;
    const int32_t price = StaticDataManager::instance().GetGameConfig()->BattleSupplyGoldCost();
    Widget<Text>(EWidget::Num)->SetString(std::to_string(price));
    const int32_t descId = AdvSupplyPanel::IsTitanModel(mode) ? SupplyTexts::titanBuy : SupplyTexts::varnoBuy;
    Widget<LocalizationText>(EWidget::Desc)->SetId(descId);
}

void AbvBuyComponent::ClickBuy() {
    // The price is read afresh from the same config entry that fressUI showed.
    const Row config = StaticDataManager::instance().GetGameConfig();
    CashCheckTools::CheckCash(config->Cash1RId(), config->BattleSupplyGoldCost(), {this, &AbvBuyComponent::Buy});
}

void AbvBuyComponent::Buy() {
    AdvSupplyPanel::SendAdvMessge(fightMode, true);
    comp->SetActive(false);
}

} // namespace varno
