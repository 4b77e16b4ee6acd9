/*
 * Shows the buttons that fit an agent's state and sends the order or the switch. RefressUI sets
 * the agent that later clicks act on, and until then clicks do nothing. The result of a request is
 * not drawn here; it needs another RefressUI.
 */
#include "economy/shop/agents/HeroPriceComponent.h"

#include "data/StaticDataManager.h"
#include "economy/money/CashCheckTools.h"
#include "economy/shop/agents/HeroContainer.h"
#include "engine/ui/Text.h"
#include "net/session/requests/LoadoutRequests.h"
#include "ui/window/MessageBox.h"

#include "common_generated.h"
#include "economy_generated.h"

namespace varno {

DESCRIBE(HeroPriceComponent, UIComponent) {}

void HeroPriceComponent::SetUIObject() {
    OnClick(EWidget::BuyBtnSiliver, [this] { ClickBuy(false); });
    OnClick(EWidget::BuyBtnGold, [this] { ClickBuy(true); });
    OnClick(EWidget::EquipedBtn, &HeroPriceComponent::ClickEquip);
}

void HeroPriceComponent::RefressUI(const Shared<HeroInfo>& hero) {
    info = hero;
    Widget(EWidget::EquipedBtn)->SetActive(!info->isLocked && !info->isGoOn);
    Widget(EWidget::EquipedText)->SetActive(info->isGoOn);
    // A price of 0 hides its button: a locked agent with silver 500 and gold 0 can only be bought
    // for silver.
    Widget(EWidget::BuyBtnSiliver)->SetActive(info->isLocked && info->SiliverNum != 0);
    Widget(EWidget::BuyBtnGold)->SetActive(info->isLocked && info->GoldNum != 0);
    Widget<Text>(EWidget::SiliverNum)->SetString(std::to_string(info->SiliverNum));
    Widget<Text>(EWidget::GoldNum)->SetString(std::to_string(info->GoldNum));
}

void HeroPriceComponent::ClickBuy(bool forGold) {
    if (!info) return;
    const Row config = StaticDataManager::instance().GetGameConfig();
    const int32_t cashRid = forGold ? config->Cash1RId() : config->Cash2RId();
    // It may run after an exchange, when another agent is shown.
    const auto buy = [agentRid = info->GetUniqueID(), cashRid] {
        BuyAgent(agentRid, cashRid);
        // HeroContainer reads this flag when the equipped agent changes, to decide whether to
        // congratulate.
        HeroContainer::GetInstance().IsBuyHeroSet = true;
    };
    CashCheckTools::CheckCash(cashRid, forGold ? info->GoldNum : info->SiliverNum, {this, buy});
}

void HeroPriceComponent::ClickEquip() {
    constexpr int32_t goesNext = 19292;
    if (!info) return;
    MessageBox::Tell(goesNext);
    // isGoOn is left alone here; HeroContainer sets it once the player's equipAgent has changed.
    SwitchAgent(info->GetUniqueID());
}

} // namespace varno
