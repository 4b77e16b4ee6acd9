#pragma once

// A weapon slot. That of a firearm also has its ammunition, and a cell for each place that takes an accessory.

#include "hud/backpack/window/PackBaseCell.h"

#include <array>

namespace varno {

class PackWeaponComponentCell;

struct PackWeaponCellInfo final : PackBaseCellInfo {
    int32_t weaponSlot = 0;
};

class PackWeaponCell final : public PackBaseCell {
public:
    // Between the first two stand the accessories, in the order of EWeaponComponentSlotType.
    enum class EWidget { SlotStart = 3, SlotEnd = 7, CountText };

    void Initialize(const Ref<UIWindow>& window, int32_t weaponSlot);
    // Called with every shot, so it fills the same infos again.
    void RefreshWeapon();

private:
    bool Init() override;
    Shared<engine::Sprite> IconOf(int32_t rid) const override;

    const Shared<PackWeaponCellInfo> weaponInfo = MakeShared<PackWeaponCellInfo>();
    std::vector<Ref<PackWeaponComponentCell>> componentCells;
};

} // namespace varno
