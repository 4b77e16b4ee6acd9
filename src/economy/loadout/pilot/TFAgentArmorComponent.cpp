/*
 * Shows the worn armour, or else a text for the empty slot. Refress switches between the two views
 * and leaves the details of a worn piece to ShowWorn.
 */
#include "economy/loadout/pilot/TFAgentArmorComponent.h"

#include "data/StaticDataManager.h"
#include "economy/loadout/LoadoutTexts.h"
#include "economy/loadout/containers/TFAgentEquipmentContainer.h"
#include "engine/ui/Image.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFAgentArmorComponent, UIComponent) {}

void TFAgentArmorComponent::Refress(const TFAgentEquipmentContainer& armour) {
    const Shared<TFEquipment>& worn = armour.GetEquipedElement();
    const Ref<LocalizationText> noItem = Widget<LocalizationText>(EWidget::NoItem);
    Widget(EWidget::ArmorOne)->SetActive(worn != nullptr);
    // The empty text is set first and stands unless the first piece turns out to be locked, in
    // which case it is replaced below.
    noItem->SetId(worn ? 0 : LoadoutTexts::emptySlot);
    if (worn) return ShowWorn(*worn);

    // Has to come before front(), which needs at least one element.
    if (armour.GetAllElementCount() == 0) return;
    const TFEquipment& first = *armour.GetAllElement()->front();
    if (first.state != TFItemBase::EBtnState::Locked) return;
    // Gives the level at which the first piece unlocks, and the next line appends that piece's
    // title.
    noItem->Format(LoadoutTexts::fromPlayerLevel, {first.levelUnlocked});
    noItem->SetText(noItem->Text() + std::string(StaticDataManager::instance().GetLocalizationText(first.title)));
}

void TFAgentArmorComponent::ShowWorn(const TFEquipment& equip) {
    Widget<LocalizationText>(EWidget::Title)->SetId(equip.title);
    Widget<Image>(EWidget::Icon)->SetSprite(equip.sprite());
    Widget<Text>(EWidget::Level)->SetString(LevelText(equip.level));
    Widget(EWidget::UpLevel)->SetActive(equip.CanLevelUp());
    const Ref<LocalizationText> desc = Widget<LocalizationText>(EWidget::Desc);
    if (equip.attrList.empty()) return desc->SetId(0);
    // Just the first figure is shown, as label, plus sign and number: Shield with 50 reads
    // Shield+50. It is the item's own value, without what chips add.
    const TFDescBase& gain = *equip.attrList[0];
    desc->Format("{0}+{1}", {std::string(StaticDataManager::instance().GetLocalizationText(gain.Desc)), gain.NumFloat});
}

} // namespace varno
