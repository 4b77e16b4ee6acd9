/*
 * Swaps two objects and starts the motion when a tab's selection changes. A click only broadcasts
 * the index; the look waits for SetSelected.
 */
#include "ui/widget/TogglePanel.h"

#include "core/objects/MonoExtension.h"

namespace varno {

DESCRIBE(TogglePanel, ToggleCell) {}

void TogglePanel::SetUIObject() {
    notSelect = Widget(EWidget::NotSelect);
    hasSelect = Widget(EWidget::HasSelect);
    // Must exist before the first SetSelected, which uses it unchecked.
    anima = &Object().Add<MoveAnimation>();
    anima->Init();
}

void TogglePanel::SetSelected(bool isSelect) {
    SetActiveSafely(hasSelect, isSelect);
    SetActiveSafely(notSelect, !isSelect);
    anima->ToggleAnima(isSelect);
}

void TogglePanel::OnCellClicked(UIEvent*) { EventManager::instance().BroadCast(EventID::UpGradeSelected, index); }

} // namespace varno
