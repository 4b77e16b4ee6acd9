/*
 * Hands each group of slots its share of the open page and turns touches into requests for a tip.
 * One pool of slots serves all groups. A new titan or page reaches OnUpdateContext through the
 * base class, which hides the tip and then refills the groups; touches come in as events, and the
 * open page is sent along with the chip or slot.
 */
#include "economy/chips/equip/WaferEquipPageWidget.h"

#include "economy/chips/equip/WaferEquipSlot.h"
#include "economy/chips/equip/WaferEquipSlotGroupWidget.h"
#include "lobby/LobbyEvents.h"
#include "ui/UIWindow.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(WaferEquipPageWidget, WaferEquipBaseWidget) {}

bool WaferEquipPageWidget::Init() {
    const Ref<SimpleObjPool> pool = Widget<SimpleObjPool>(EWidget::Pool);
    // The pool must know what it makes before the groups below receive it.
    pool->InitWith<WaferEquipSlot>(m_window);
    for (const auto& [type, place] : {std::pair{EWaferType::Attack, EWidget::Attack},
                                      {EWaferType::Defence, EWidget::Defence},
                                      {EWaferType::Exp, EWidget::Exp},
                                      {EWaferType::Task, EWidget::Task}}) {
        // A type without a place in the template gets no entry, and OnUpdateContext then passes it
        // by.
        if (OptionalWidget(place)) groupWidgets.Add(type, AddWidget<WaferEquipSlotGroupWidget>(place, *pool));
    }
    return true;
}

void WaferEquipPageWidget::RegisterListener() {
    Listen(EventID::WaferPanel_EquipSlot_Selected, &WaferEquipPageWidget::OnSlotSelected);
    Listen(EventID::WaferPanel_UnEquipedCell_Selected, [this](const Shared<WaferInfo>& chip) {
        EventManager::instance().BroadCast(EventID::WaferInfoTip_Show, chip, EditingPage());
    });
}

void WaferEquipPageWidget::OnUpdateContext() {
    // Its buttons would change a page that is no longer open, and that nobody saves.
    EventManager::instance().BroadCast(EventID::WaferTip_Hide);
    for (const auto& [type, widget] : groupWidgets) {
        // Null tells a group that no page is open, as for a titan without pages.
        widget->SetGroupInfo(EditingPage() ? &EditingPage()->GetGroupInfo(type) : nullptr);
    }
}

// A null slot is how other parts clear the selection, and an empty slot has no chip to show;
// neither opens a tip.
void WaferEquipPageWidget::OnSlotSelected(const Shared<WaferEquipSlotInfo>& slot) {
    // The titan's loadout screen has slots too.
    if (!Object().ActiveInTree() || !slot || !slot->waferInfo.Value()) return;
    EventManager::instance().BroadCast(EventID::WaferSlotInfoTip_Show, slot, EditingPage());
}

} // namespace varno
