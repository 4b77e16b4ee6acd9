/*
 * Fills one row of the flag list from a Country record and reports a click. The whole cell goes
 * out with SelectFlag, and SelectCountry reads the record from it, so SetCell must have run first.
 */
#include "lobby/login/FlagCell.h"

#include "lobby/LobbyEvents.h"
#include "ui/text/LocalizationText.h"

namespace varno {

DESCRIBE(FlagCell, UICellTemp) {}

void FlagCell::SetUIObject() {
    seleteBox = Widget(EWidget::SeleteBox);
    img = Widget<Image>(EWidget::Img);
    nameText = Widget<LocalizationText>(EWidget::NameText);
}

void FlagCell::SetCell(const ListItem& item) {
    country = item.Record<Country>();
    seleteBox->SetActive(country->seleted);
    img->SetSprite(country->sprite);
    nameText->SetId(country->name);
}

void FlagCell::OnCellClicked(UIEvent*) { EventManager::instance().BroadCast(EventID::SelectFlag, Ref<FlagCell>(this)); }

} // namespace varno
