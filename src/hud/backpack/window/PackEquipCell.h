#pragma once

// What the player wears on one part of his body.

#include "hud/backpack/window/PackBaseCell.h"
#include "protocol/Messages.h"

namespace varno {

struct PackEquipCellInfo final : PackBaseCellInfo {
    fb::EquipmentType equipSlot{};
};

class PackEquipCell final : public PackBaseCell {
public:
    void Initialize(const Ref<UIWindow>& window, fb::EquipmentType place);
    void RefreshEquip();

private:
    const Shared<PackEquipCellInfo> equipInfo = MakeShared<PackEquipCellInfo>();
};

} // namespace varno
