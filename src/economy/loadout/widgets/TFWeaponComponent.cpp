/*
 * Draws one weapon slot. Refress keeps the weapon and paints what holds until the next call;
 * OnFrame reads the kept weapon and the upgrade queue to move the bar, so a change of level or
 * title shows only after another Refress.
 */
#include "economy/loadout/widgets/TFWeaponComponent.h"

#include "economy/levelup/TFUpgradeQueueManager.h"
#include "economy/loadout/LoadoutTexts.h"
#include "engine/ui/Image.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFWeaponComponent, UIComponent) {}

void TFWeaponComponent::SetUIObject() { weaponExp = Widget<Slider>(EWidget::ExpSlider); }

void TFWeaponComponent::Refress(const Shared<TFWeapone>& weapone, const TFItemBase& basePilot) {
    weaponeInfo = weapone;
    SetActive(weapone || basePilot.IsOwned());
    Widget<LocalizationText>(EWidget::Title)->SetId(weapone ? weapone->title : LoadoutTexts::emptySlot);
    Widget<Image>(EWidget::WeaponIcon)->SetSprite(weapone ? weapone->sprite() : nullptr);
    Widget<Text>(EWidget::Level)->SetString(weapone ? LevelText(weapone->level) : "");
    Widget(EWidget::Up)->SetActive(weapone && weapone->CanLevelUp());
}

void TFWeaponComponent::OnFrame() {
    const TFUpgradeQueueManager& queue = TFUpgradeQueueManager::instance();
    const bool rises = weaponeInfo && queue.IsUpgrading(weaponeInfo->GetUniqueID());
    weaponExp->Object().SetActive(rises || (weaponeInfo && weaponeInfo->CanLevelUp()));
    // A queue progress of 0.25 sets the slider to 0.75. A weapon that could rise but is not in the
    // queue shows its bar at 0.
    weaponExp->SetValue(rises ? 1 - queue.GetProgress() : 0);
}

} // namespace varno
