#pragma once

// One figure of a weapon or of armour.

#include "economy/loadout/items/TFItemBase.h"
#include "ui/UICell.h"

namespace varno {

class TFEquipmentDescCell final : public UICellTemp {
public:
    enum class EWidget { Desc, Num };

    // With what the chips of the active titan add to it.
    static std::string GetTotalNum(const TFDescBase& data);

    void SetCell(const ListItem& item) override;
};

} // namespace varno
