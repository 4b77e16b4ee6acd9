/*
 * Keeps one cell for each weapon slot and refreshes all four together.
 */
#pragma once

// The four weapon slots.

#include "ui/UIComponent.h"

#include <array>

namespace varno {

class PackWeaponCell;

class PackWeaponWidget final : public UIComponent {
public:
    // The order counts: entry i shows weapon slot i + 1, so Melee, at 2, shows slot 3.
    enum class EWidget { HotWeaponSlot_1, HotWeaponSlot_2, Melee, Grenade };

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshPanel();

    std::array<Ref<PackWeaponCell>, 4> cells;
};

} // namespace varno
