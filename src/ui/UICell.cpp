/*
 * Starts a clickable cell: inventory and click handler are in place before SetUIObject runs, so an
 * override can build on both.
 */
#include "ui/UICell.h"

#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(UICell, UIComponent) {}
DESCRIBE(UICellTemp, UICell) {}

bool UICellTemp::Init() {
    inventory = Object().Get<GameObjectInventory>();
    UIEventListener::Get(&Object())->SetEvent(UIEventType::PointerClick, this, &UICellTemp::OnCellClicked);
    SetUIObject();
    return true;
}

} // namespace varno
