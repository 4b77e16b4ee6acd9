#include "lobby/shell/menu/TFFuncToggle.h"

namespace varno {

DESCRIBE(TFFuncToggle, ToggleCell) {}
DESCRIBE(TFFuncToggleGroup, UIComponent) {}

void TFFuncToggle::SetSelected(bool isSelect) {
    Widget(EWidget::Choose)->SetActive(isSelect);
    Widget(EWidget::NotChoose)->SetActive(!isSelect);
}

void TFFuncToggle::OnCellClicked(UIEvent* e) { EventManager::instance().BroadCast(EventID::TfFuncSelect, index); }

void TFFuncToggleGroup::SetUIObject() {
    for (const Ref<TFFuncToggle>& tab : cells) tab->SetSelected(false);
}

} // namespace varno
