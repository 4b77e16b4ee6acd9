#pragma once

// A skill of the pilot or of a titan. While a finger is on it, a tip says what it does.

#include "economy/loadout/items/TFItemSuper.h"
#include "ui/UICell.h"

namespace varno {

class TFSkillCell final : public UICellTemp {
public:
    enum class EWidget { Image, Selected, Equiped, locked };

    void SetCell(const ListItem& record) override;

private:
    void SetUIObject() override;
    void OnCellClicked(UIEvent*) override;

    Shared<TFItemSuper> item;
};

} // namespace varno
