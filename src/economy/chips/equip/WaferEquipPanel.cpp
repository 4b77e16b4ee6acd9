/*
 * Creates the one context that its five parts share, so that a choice made in one of them reaches
 * the rest without their knowing each other. Requests from outside come as events: one calls the
 * screen to the front, the other sets the titan. Save passes the open page on through the context,
 * which also saves by itself when the page changes.
 */
#include "economy/chips/equip/WaferEquipPanel.h"

#include "economy/chips/equip/WaferEquipPageWidget.h"
#include "economy/chips/equip/WaferPageComboBox.h"
#include "economy/chips/equip/WaferStatisticWidget.h"
#include "economy/chips/equip/WaferTitanComboBox.h"
#include "economy/chips/equip/WaferUnEquipedList.h"
#include "lobby/LobbyEvents.h"

namespace varno {

DESCRIBE(WaferEquipPanel, UIComponent) {}

bool WaferEquipPanel::Init() {
    // Must exist before the parts, which receive it as they are added.
    context = MakeShared<WaferEquipContext>();
    AddWidget<WaferEquipPageWidget>(EWidget::SlotGroup, context);
    AddWidget<WaferUnEquipedList>(EWidget::ItemList, context);
    AddWidget<WaferStatisticWidget>(EWidget::StatisticRoot, context);
    AddWidget<WaferTitanComboBox>(EWidget::TitanComboBox, context);
    AddWidget<WaferPageComboBox>(EWidget::PageComboBox, context);
    OnClick(EWidget::GacyaBtn, EventID::WaferGacya_SelectWidget_Open);
    OnClick(EWidget::AllUnEquipBtn, &WaferEquipPanel::OnAllUnEquipClicked);
    return true;
}

void WaferEquipPanel::RegisterListener() {
    Listen(EventID::WaferEquip_Open, [this] {
        EventManager::instance().BroadCast(EventID::WaferPanel_TopWidget_Changed, Ref<UIComponent>(this));
    });
    Listen(EventID::WaferEquip_EditTitan_Changed,
           [this](const Shared<WaferTitanInfo>& titan) { context->editingTitanInfo.SetValue(titan); });
}

void WaferEquipPanel::Save() {
    // There is no context before Init or after Close.
    if (context) context->SavePage();
}

void WaferEquipPanel::Close() {
    // From here on Save does nothing, and this panel no longer keeps the context alive.
    context = nullptr;
    UIComponent::Close();
}

void WaferEquipPanel::OnAllUnEquipClicked() {
    // A titan without pages has nothing to take off.
    if (const Shared<WaferPageInfo>& page = context->editingPageInfo.Value()) page->UnEquipAll();
    // The null slot clears the selection, which may be on a slot that has just been emptied.
    EventManager::instance().BroadCast(EventID::WaferPanel_EquipSlot_Selected, Shared<WaferEquipSlotInfo>());
}

} // namespace varno
