#include "ui/widget/ToggleCell.h"

#include "ui/touch/UIEventListener.h"

namespace varno {

DESCRIBE(ToggleCell, UIComponent) {}

bool ToggleCell::Init() {
    inventory = Object().Get<GameObjectInventory>();
    UIEventListener::Get(&Object())->SetEvent(UIEventType::PointerClick, this, &ToggleCell::OnCellClicked);
    SetUIObject();
    return UIComponent::Init();
}

} // namespace varno
