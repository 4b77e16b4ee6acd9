#pragma once

// A weapon, a piece of armour or a pilot in the list.

#include "economy/loadout/items/TFItemBase.h"
#include "ui/UICell.h"

namespace varno {

class TFItemCell final : public UICellTemp {
public:
    enum class EWidget { Image, Selected, Equiped, locked, CantUse, Price, LevelContain, Name };

    void SetCell(const ListItem& record) override;

private:
    void OnCellClicked(UIEvent*) override;

    Shared<TFItemBase> item;
};

} // namespace varno
