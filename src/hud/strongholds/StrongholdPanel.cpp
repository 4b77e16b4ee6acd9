#include "hud/strongholds/StrongholdPanel.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "hud/strongholds/StrongholdFloatCell.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>
#include <ranges>

namespace varno {

DESCRIBE(StrongholdPanel, UIComponent) {}

bool StrongholdPanel::Init() {
    const Vec2 enterPos = Widget<Rectangle>(EWidget::EnterPos)->AnchoredPosition();
    const Ref<SimpleObjPool> pool = Widget<SimpleObjPool>(EWidget::Pool);
    pool->Init(0, [this](GameObject& copy) -> Ref<Component> { return AddWidget<StrongholdFloatCell>(copy); });
    for (int32_t index = 0; const int32_t uid : JovStrongholdManager::GetSortedIdList()) {
        cells.push_back(pool->FetchComponent<StrongholdFloatCell>());
        cells.back()->Set(uid, index++, enterPos);
    }
    return true;
}

void StrongholdPanel::OnLateFrame() {
    KeepApart(-1, -Widget<Rectangle>(EWidget::Pool)->Height() / 2);
    KeepApart(1, Widget(EWidget::RightEnd)->LocalPosition().y);
}

// Those that wait at one side, from above: each makes room below for the next, and the last ones move up again where
// the border ends.
void StrongholdPanel::KeepApart(float side, float lowest) {
    constexpr float distance = 104;
    std::vector<StrongholdFloatCell*> waiting;
    for (const Ref<StrongholdFloatCell>& cell : cells) {
        if (cell->WaitsAt(side)) waiting.push_back(cell.Get());
    }
    std::ranges::sort(waiting, std::greater(), &StrongholdFloatCell::Height);
    for (size_t i = 1; i < waiting.size(); ++i) {
        waiting[i]->SetHeight(std::min(waiting[i]->Height(), waiting[i - 1]->Height() - distance));
    }
    float room = lowest;
    for (StrongholdFloatCell* cell : waiting | std::views::reverse) {
        cell->SetHeight(std::max(cell->Height(), room));
        room = cell->Height() + distance;
    }
}

} // namespace varno
