#pragma once

#include "core/objects/Inventory.h"
#include "ui/UIComponent.h"
#include "ui/touch/UIEvent.h"

namespace varno {

// One tab of a ToggleGroup. It shows whether it is selected, and when it is clicked it broadcasts its group's event.
class ToggleCell : public UIComponent {
public:
    void SetIndex(int32_t to) { index = to; }
    virtual void SetSelected(bool isSelect) {}

protected:
    bool Init() override;
    virtual void OnCellClicked(UIEvent* e) {}
    // Fetches the widgets.
    virtual void SetUIObject() {}

    Ref<GameObjectInventory> inventory;
    int32_t index = 0;
};

} // namespace varno
