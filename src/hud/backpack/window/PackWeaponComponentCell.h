#pragma once

// One place for an accessory on one of the firearms. It is shown while that firearm has such a place.

#include "hud/backpack/window/PackBaseCell.h"
#include "protocol/Messages.h"

namespace varno {

struct PackWeaponComponentCellInfo final : PackBaseCellInfo {
    int32_t weaponSlot = 0;
    fb::FirearmsAccessoriesType accessoriesType{};
};

class PackWeaponComponentCell final : public PackBaseCell {
public:
    void Initialize(const Ref<UIWindow>& window, int32_t weaponSlot, fb::FirearmsAccessoriesType place);
    void RefreshComponent();

private:
    const Shared<PackWeaponComponentCellInfo> componentInfo = MakeShared<PackWeaponComponentCellInfo>();
};

} // namespace varno
