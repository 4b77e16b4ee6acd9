/*
 * Declares the cell for one offer, which is redrawn by SetCell and re-marked when the selection
 * changes.
 */
#pragma once

#include "ui/UICell.h"

namespace varno {

struct ShopChest;

// An offer. A touch chooses it.
class ShopChestCell final : public UICellTemp {
public:
    enum class EWidget { SelectedImg, ItemImg, SileverCoinImg, PriceText, DescripText, RedPoint };

    void SetCell(const ListItem& item) override;

private:
    void RegisterListener() override;
    void OnCellClicked(UIEvent*) override;
    void ShowSelection();

    // Null until the first SetCell.
    Shared<ShopChest> chest;
};

} // namespace varno
