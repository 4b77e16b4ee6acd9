/*
 * Shows one place on the shelf by switching between two child widgets, one for a chest and one for
 * a locked place, and turns a touch into the event that suits the place's type.
 */
#include "economy/chests/shelf/ChestListCell.h"

#include "core/events/EventManager.h"
#include "economy/chests/shelf/ListCellComponent.h"
#include "economy/chests/shelf/ListChest.h"
#include "economy/chests/shelf/LockListComponent.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(ChestListCell, UICellTemp) {}

void ChestListCell::SetUIObject() {
    listCell = AddWidget<ListCellComponent>(EWidget::ListCell);
    lockCell = AddWidget<LockListComponent>(EWidget::LockCell);
}

void ChestListCell::SetCell(const ListItem& item) {
    listChestInfo = item.Record<ListChest>();
    // A Blank place matches neither type, so both children are hidden.
    listCell->SetActive(listChestInfo->type == ListChestType::Open);
    lockCell->SetActive(listChestInfo->type == ListChestType::Lock);
    // The child in use is filled after it has been switched on, because IsActive decides which one
    // gets the record.
    if (listCell->IsActive()) listCell->RefressChest(listChestInfo);
    if (lockCell->IsActive()) lockCell->RefressChest(*listChestInfo);
}

void ChestListCell::OnCellClicked(UIEvent*) {
    EventManager& bus = EventManager::instance();
    if (listChestInfo->type == ListChestType::Lock) bus.BroadCast(EventID::ChestUnlockPop, listChestInfo);
    // An empty place does nothing, and a locked one has already sent its event.
    if (listChestInfo->type != ListChestType::Open) return;
    // The pop-up gets the whole chest, while the items go out in an event of their own.
    bus.BroadCast(EventID::ChestBuyGoldChestPop2, listChestInfo);
    bus.BroadCast(EventID::ChestItemShowPop, listChestInfo->items);
}

} // namespace varno
