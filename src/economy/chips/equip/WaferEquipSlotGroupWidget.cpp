/*
 * Takes one WaferEquipSlot from a shared pool for each placeholder, then hands the slots of a
 * group to them by index. Initialize has to run before SetGroupInfo, which finds no slots
 * otherwise.
 */
#include "economy/chips/equip/WaferEquipSlotGroupWidget.h"

#include "economy/chips/equip/WaferEquipSlot.h"
#include "economy/chips/model/WaferSlotGroupInfo.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(WaferEquipSlotGroupWidget, UIComponent) {}

void WaferEquipSlotGroupWidget::Initialize(const Ref<UIWindow>& window, SimpleObjPool& slotPool) {
    UIComponent::Initialize(window);
    for (const GameObject* placeholder : Object().Children()) {
        slots.push_back(slotPool.FetchComponent<WaferEquipSlot>());
        slots.back()->Fit(*placeholder);
    }
}

void WaferEquipSlotGroupWidget::SetGroupInfo(const WaferSlotGroupInfo* group) {
    // With 3 placeholders and a group of 2, the last slot is hidden and given null, so it stops
    // following its former info. Entries beyond the placeholders are not shown.
    for (size_t i = 0; i < slots.size(); ++i) {
        const bool isThere = group && i < group->SlotList().size();
        slots[i]->SetActive(isThere);
        slots[i]->SetSlotInfo(isThere ? group->SlotList()[i] : nullptr);
    }
}

} // namespace varno
