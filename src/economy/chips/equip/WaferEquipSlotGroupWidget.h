#pragma once

// The slots for one type of chip. The children of its object mark where they go, and so how many can be shown.

#include "ui/UIComponent.h"

namespace varno {

class SimpleObjPool;
class WaferEquipSlot;
class WaferSlotGroupInfo;

class WaferEquipSlotGroupWidget final : public UIComponent {
public:
    void Initialize(const Ref<UIWindow>& window, SimpleObjPool& slotPool);
    // None shows no slots.
    void SetGroupInfo(const WaferSlotGroupInfo* group);

private:
    std::vector<Ref<WaferEquipSlot>> slots;
};

} // namespace varno
