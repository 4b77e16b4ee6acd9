/*
 * Looks at the collector on each frame, but rebuilds the list only when the time of its check
 * differs from the one last drawn.
 */
#include "hud/backpack/window/PackPickListWidget.h"

#include "battle/pick/JovColliderCollector.h"
#include "hud/backpack/Belongings.h"
#include "hud/backpack/window/PackItemCell.h"
#include "ui/list/UIGridAdapter.h"

namespace varno {

DESCRIBE(PackPickListWidget, UIComponent) {}

bool PackPickListWidget::Init() {
    gridAdapter = AddGrid<PackItemCell>(EWidget::Grid);
    emptyText = Widget(EWidget::EmptyText);
    return true;
}

void PackPickListWidget::OnFrame() {
    const Ref<JovColliderCollector> collector = Belongings::Collector();
    // Without a collector the old cells stay. The cached time starts at 0, so a collector still at
    // 0 draws nothing yet.
    if (!collector || collector->curCheckTime == cachedCheckTime) return;
    RefreshPanel(*collector);
    cachedCheckTime = collector->curCheckTime;
}

void PackPickListWidget::RefreshPanel(const JovColliderCollector& collector) {
    std::vector<Shared<PackPickCellInfo>> infos;
    for (const ItemInReach& item : Belongings::ListInReach(collector))
        infos.push_back(MakeShared<PackPickCellInfo>(item));
    // Must precede the move, which gives the list away.
    emptyText->SetActive(infos.empty());
    gridAdapter->Refresh(std::move(infos));
}

} // namespace varno
