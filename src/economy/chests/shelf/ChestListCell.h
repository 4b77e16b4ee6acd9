/*
 * Declares the cell for one place on the shelf, which shows at most one of its two children.
 */
#pragma once

#include "ui/UICell.h"

namespace varno {

class ListCellComponent;
class LockListComponent;
struct ListChest;

// A place on the shelf.
class ChestListCell final : public UICellTemp {
public:
    enum class EWidget { ListCell, LockCell };

    void SetCell(const ListItem& item) override;

private:
    void SetUIObject() override;
    void OnCellClicked(UIEvent*) override;

    Ref<ListCellComponent> listCell;
    Ref<LockListComponent> lockCell;
    // Shared with ListCellComponent, whose newly worked out price is thus in the record sent on a
    // touch.
    Shared<ListChest> listChestInfo;
};

} // namespace varno
