/*
 * Lets the base cell fill itself first, then writes the count, for which the row's record must be
 * a PackStackInfo.
 */
#include "hud/backpack/window/PackItemCell.h"

namespace varno {

DESCRIBE(PackItemCell, PackBaseCell) {}

bool PackItemCell::Init() {
    countText = Widget<Text>(EWidget::Count);
    return PackBaseCell::Init();
}

void PackItemCell::SetCell(const ListItem& item) {
    PackBaseCell::SetCell(item);
    countText->SetString(std::to_string(item.Record<PackStackInfo>()->count));
}

} // namespace varno
