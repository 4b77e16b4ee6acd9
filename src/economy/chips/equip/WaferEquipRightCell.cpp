/*
 * Shows a chip from the list and, when touched, has its tip shown while giving up the selected
 * slot.
 */
#include "economy/chips/equip/WaferEquipRightCell.h"

#include "economy/chips/face/WaferView.h"
#include "economy/chips/model/WaferInfo.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferEquipRightCell, UICell) {}

bool WaferEquipRightCell::Init() {
    view = AddWidget<WaferView>(Object());
    OnClick(Object(), &WaferEquipRightCell::OnClicked);
    return true;
}

void WaferEquipRightCell::SetCell(const ListItem& item) {
    info = item.Record<WaferInfo>();
    view->SetInfo(info);
    // The extra text is for the types Exp and Task; a cell without a chip hides it too.
    Widget(EWidget::TipText)->SetActive(info && (info->Type() == EWaferType::Exp || info->Type() == EWaferType::Task));
}

void WaferEquipRightCell::OnClicked() {
    EventManager::instance().BroadCast(EventID::WaferPanel_UnEquipedCell_Selected, info);
    // The page widget ignores a null slot, so the tip that the first event asked for stays.
    EventManager::instance().BroadCast(EventID::WaferPanel_EquipSlot_Selected, Shared<WaferEquipSlotInfo>());
}

} // namespace varno
