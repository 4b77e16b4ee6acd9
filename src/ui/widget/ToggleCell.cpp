/*
 * Prepares a tab, fetching the inventory first so that overrides of SetUIObject can already use
 * it.
 */
#include "ui/widget/ToggleCell.h"

namespace varno {

DESCRIBE(ToggleCell, UIComponent) {}

bool ToggleCell::Init() {
    inventory = Object().Get<GameObjectInventory>();
    OnClick(Object(), &ToggleCell::OnCellClicked);
    SetUIObject();
    return UIComponent::Init();
}

} // namespace varno
