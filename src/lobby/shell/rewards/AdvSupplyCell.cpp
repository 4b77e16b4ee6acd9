#include "lobby/shell/rewards/AdvSupplyCell.h"

#include "engine/ui/Image.h"

namespace varno {

DESCRIBE(AdvSupplyCell, UpLevelCell) {}

void AdvSupplyCell::SetCell(const ListItem& item) {
    UpLevelCell::SetCell(item);
    Widget<Image>(EWidget::Bg)->SetColor(item.Record<LocalReward>()->GetQualityColor());
}

} // namespace varno
