#pragma once

// The slots of the open page, type by type. It has the tip shown for a chip that is touched, there or in the list.

#include "economy/chips/equip/WaferEquipBaseWidget.h"

namespace varno {

class WaferEquipSlotGroupWidget;

class WaferEquipPageWidget final : public WaferEquipBaseWidget {
public:
    enum class EWidget { Attack, Defence, Task, Pool, Exp };

private:
    bool Init() override;
    void RegisterListener() override;
    void OnUpdateContext() override;
    void OnSlotSelected(const Shared<WaferEquipSlotInfo>& slot);

    // Without the types that the template leaves out.
    OrderedMap<EWaferType, Ref<WaferEquipSlotGroupWidget>> groupWidgets;
};

} // namespace varno
