/*
 * Draws one item of the list with its marks for selected, equipped, locked and unusable, and
 * passes a click on to the container of the item's type. Weapons, armour and pilots share this
 * code.
 */
#include "economy/loadout/list/TFItemCell.h"

#include "core/objects/MonoExtension.h"
#include "economy/loadout/containers/PreparedFactory.h"
#include "engine/ui/Image.h"
#include "ui/text/LevelText.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(TFItemCell, UICellTemp) {}

void TFItemCell::SetCell(const ListItem& record) {
    item = record.Record<TFItemBase>();
    // Null for an item that is not a pilot, which is how the picture and the pips below tell them
    // apart.
    const Shared<TFPolit> pilot = record.Record<TFPolit>();
    Widget<Image>(EWidget::Image)->SetSprite(pilot ? pilot->bigSprite() : item->sprite());
    Widget<LocalizationText>(EWidget::Name)->SetId(item->title);
    Widget(EWidget::Selected)->SetActive(item->isSelected);
    Widget(EWidget::Equiped)->SetActive(item->isEquiped);
    Widget(EWidget::locked)->SetActive(!item->IsOwned());
    SetActiveSafely(OptionalWidget(EWidget::CantUse), item->CantUse);
    Widget(EWidget::Price)->SetActive(item->state == TFItemBase::EBtnState::Locked);
    Widget<Text>(EWidget::Price)->SetString(LevelText(item->levelUnlocked));

    // A pip for each level.
    const Ref<GameObject> pips = Widget(EWidget::LevelContain);
    // At level 3 the first three pips are lit and the rest are switched off, as a reused cell may
    // still show another item's. Pilots get none.
    for (int32_t i = 0; i < pips->ChildCount(); ++i) pips->ChildAt(i).SetActive(!pilot && i < item->level);
}

void TFItemCell::OnCellClicked(UIEvent*) {
    if (const auto container = PreparedFactory::GetToggleContain(item->itemType)) container->SelectWithTag(item);
}

} // namespace varno
