/*
 * Shows a held supply: its icon, its quality as the background colour, and its name with the
 * count.
 */
#include "economy/supply/AdvVarnoComponent.h"

#include "core/text/FormatText.h"
#include "data/StaticDataManager.h"
#include "economy/supply/AdvSupplyContainer.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace varno {

DESCRIBE(AdvVarnoComponent, UIComponent) {}

void AdvVarnoComponent::fressUI(const AdvSupply& supply) {
    Widget<Image>(EWidget::Image)->SetSprite(supply.sprite);
    Widget<Image>(EWidget::Bg)->SetColor(supply.GetQualityColor());
    const std::string name(StaticDataManager::instance().GetLocalizationText(supply.nameId));
    // A supply named "Bandage" with a num of 3 reads "Bandage*3".
    Widget<Text>(EWidget::Text)->SetString(FormatText("{0}*{1}", name, supply.num));
}

} // namespace varno
