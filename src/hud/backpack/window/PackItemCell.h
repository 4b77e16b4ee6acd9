#pragma once

// A row of one of the window's two lists: a thing, and how many of it.

#include "battle/pick/ItemInReach.h"
#include "hud/backpack/window/PackBaseCell.h"

namespace varno {

struct PackStackInfo : PackBaseCellInfo {
    int32_t count = 0;
};

// In the backpack.
struct PackItemCellInfo final : PackStackInfo {};

// On the ground, or in a parcel.
struct PackPickCellInfo final : PackStackInfo {
    explicit PackPickCellInfo(const ItemInReach& found) : item(found) {
        rid = found.rid;
        count = found.count;
    }

    ItemInReach item;
};

class PackItemCell final : public PackBaseCell {
public:
    enum class EWidget { Icon, Name, Highlight, Count };

    void SetCell(const ListItem& item) override;

private:
    bool Init() override;

    Ref<Text> countText;
};

} // namespace varno
