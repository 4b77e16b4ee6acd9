/*
 * Draws one offer and makes it the selected one when it is touched. The cell keeps its record
 * after SetCell, because a later change of selection has to be compared with it; then just the
 * selection mark is set again, not the whole cell.
 */
#include "economy/chests/ShopChestCell.h"

#include "core/events/EventManager.h"
#include "economy/chests/ChestPrice.h"
#include "economy/chests/ChestReports.h"
#include "economy/chests/ShopChestContainer.h"
#include "engine/ui/Image.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(ShopChestCell, UICellTemp) {}

void ShopChestCell::RegisterListener() { Listen(EventID::ChestFrameSelected, &ShopChestCell::ShowSelection); }

void ShopChestCell::SetCell(const ListItem& item) {
    chest = item.Record<ShopChest>();
    ShowSelection();
    Widget<Image>(EWidget::ItemImg)->SetSprite(chest->imgSprite);
    Widget(EWidget::SileverCoinImg)->SetActive(chest->isSilverCoin);
    ChestPrice::Write(*Widget<LocalizationText>(EWidget::PriceText), chest->coinNum);
    Widget(EWidget::RedPoint)->SetActive(chest->coinNum == 0);
    Widget<LocalizationText>(EWidget::DescripText)->SetId(chest->title);
}

void ShopChestCell::ShowSelection() {
    // The selection event may reach a cell that has no record yet, so chest is tested before it is
    // used.
    Widget(EWidget::SelectedImg)->SetActive(chest && ShopChestContainer::GetInstance().IsSelectedElement(*chest));
}

void ShopChestCell::OnCellClicked(UIEvent*) {
    ShopChestContainer::GetInstance().SetSelectedElement(chest);
    ChestReports::Chosen(chest->GetUniqueID());
}

} // namespace varno
