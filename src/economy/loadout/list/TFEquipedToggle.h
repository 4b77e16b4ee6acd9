#pragma once

// A tab of the list.

#include "economy/loadout/containers/TFtagContain.h"
#include "ui/UICell.h"

namespace varno {

class TFEquipedToggle final : public UICellTemp {
public:
    enum class EWidget { Select, Title };

    void SetCell(const ListItem& item) override;

private:
    void OnCellClicked(UIEvent*) override;

    Shared<TFEquipedTag> toggle;
};

} // namespace varno
