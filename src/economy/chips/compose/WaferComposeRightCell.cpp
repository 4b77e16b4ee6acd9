/*
 * Shows one candidate and reports a touch without marking it; the mark comes back through the
 * value on the chip that the cell listens to.
 */
#include "economy/chips/compose/WaferComposeRightCell.h"

#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferInfo.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferComposeRightCell, UICell) {}

bool WaferComposeRightCell::Init() {
    view = AddWidget<WaferView>(Object());
    OnClick(Object(),
            [this] { EventManager::instance().BroadCast(EventID::WaferPanel_ComposeList_Item_Clicked, info); });
    return true;
}

void WaferComposeRightCell::SetCell(const ListItem& item) {
    // Cells are reused, so the former chip must be let go before info changes, or its mark would
    // still redraw this cell.
    if (info) StopListening(info->isSelectedInUnComposedList);
    info = item.Record<WaferInfo>();
    view->SetInfo(info);
    // A recycled cell has no chip to listen to.
    if (!info) return;
    Listen(info->isSelectedInUnComposedList, &WaferComposeRightCell::ShowChoice);
    ShowChoice();
}

void WaferComposeRightCell::ShowChoice() { view->SetHighlighted(info->isSelectedInUnComposedList.Value()); }

} // namespace varno
