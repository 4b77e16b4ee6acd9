#pragma once

// The bases of what lists show in their cells.

#include "core/objects/Inventory.h"
#include "ui/ListItem.h"
#include "ui/UIComponent.h"

namespace varno {

struct UIEvent;

class UICell : public UIComponent {
public:
    // Shows this item from now on. Cells are used again for others when the list is scrolled.
    virtual void SetCell(const ListItem& item) {}
    // Shows none for a while.
    virtual void OnRecycle() {}
};

// A cell with widgets in its own inventory, which can be clicked. To look and sound like that, its template is a
// button (Widgets/BareButton), or its SetUIObject says OnClick(Object(), ...).
class UICellTemp : public UICell {
protected:
    bool Init() override;
    virtual void OnCellClicked(UIEvent* e) {}
    // Fetches the widgets.
    virtual void SetUIObject() {}

    Ref<GameObjectInventory> inventory;
};

} // namespace varno
