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

void MoneyTopPanel::RegisterListener() {
    Listen(EventID::CashType_Show, &MoneyTopPanel::CashTypeChange);
    Follow(ProxyModelIndex::PlayerPM_cash1, &MoneyTopPanel::Refress);
    Listen(ProxyModelIndex::PlayerPM_cash2, &MoneyTopPanel::Refress);
    Listen(ProxyModelIndex::PlayerPM_chipMap, &MoneyTopPanel::Refress);
}

void MoneyTopPanel::Refress() {
    const auto show = [this](EWidget text, int32_t num) { Widget<Text>(text)->SetString(std::to_string(num)); };
    const Row config = StaticDataManager::instance().GetGameConfig();
    show(EWidget::Money1Text, Models().PlayerPM()->cash2);
    show(EWidget::Monet2Text, Models().PlayerPM()->cash1);
    show(EWidget::Chip1Text, CashCheckTools::ChipsHeld(config->HatChipRId()));
    show(EWidget::Chip2Text, CashCheckTools::ChipsHeld(config->BackpackChipRId()));
}

void MoneyTopPanel::CashTypeChange(CashTopType type) {
    const bool chips = type == CashTopType::chipItem;
    for (const EWidget money : {EWidget::Money1Img, EWidget::Money2Img}) Widget(money)->SetActive(!chips);
    for (const EWidget chip : {EWidget::Chip1Img, EWidget::Chip2Img}) Widget(chip)->SetActive(chips);
}

} // namespace varno
