#pragma once

// What the player wears, from head to foot.

#include "ui/UIComponent.h"

#include <array>

namespace varno {

class PackEquipCell;

class PackEquipmentWidget final : public UIComponent {
public:
    // In the order of EEquipSlotType.
    enum class EWidget { Head, Body, Leg, Foot };

private:
    bool Init() override;
    void RegisterListener() override;
    void EquipSlotUpdate();

    std::array<Ref<PackEquipCell>, 4> cells;
};

} // namespace varno
