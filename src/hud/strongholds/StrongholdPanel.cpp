/*
 * Creates a floating marker for each stronghold and keeps the waiting ones from covering others.
 * On each late frame it treats the left and the right border apart. KeepApart collects the markers
 * concerned, pushes the waiting ones down in a first pass and up from the lowest allowed height in
 * a second.
 */
#include "hud/strongholds/StrongholdPanel.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "hud/strongholds/StrongholdFloatCell.h"
#include "ui/widget/SimpleObjPool.h"

#include <algorithm>
#include <limits>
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
    // The left border may be used down to the pool's bottom edge, the right one down to RightEnd.
    KeepApart(-1, -Widget<Rectangle>(EWidget::Pool)->Height() / 2);
    KeepApart(1, Widget(EWidget::RightEnd)->LocalPosition().y);
}

// Those that wait at one side, from above: each makes room below for the next and passes under those that are in sight
// there, and the last ones move up again where the border ends.
void StrongholdPanel::KeepApart(float side, float lowest) {
    constexpr float distance = 104, closest = 90;
    std::vector<StrongholdFloatCell*> waiting;
    std::vector<float> inSight;
    for (const Ref<StrongholdFloatCell>& cell : cells) {
        if (cell->WaitsAt(side)) waiting.push_back(cell.Get());
        if (cell->IsInSightBeside(side)) inSight.push_back(cell->Height());
    }
    std::ranges::sort(waiting, std::greater(), &StrongholdFloatCell::Height);
    // Highest first, so that a marker pushed below one in sight is then tested against the next
    // lower one.
    std::ranges::sort(inSight, std::greater());
    // The slack of 1 keeps a marker that was moved exactly 90 away from counting as covering
    // through rounding.
    const auto covers = [](float height, float other) { return std::abs(height - other) < closest - 1; };

    float room = std::numeric_limits<float>::max();
    for (StrongholdFloatCell* cell : waiting) {
        // With markers waiting at 200 and 180, the first leaves room from 96, so the second goes
        // there. One in sight at 100 would push it on to 10.
        float height = std::min(cell->Height(), room);
        for (const float other : inSight) {
            if (covers(height, other)) height = other - closest;
        }
        cell->SetHeight(height);
        room = height - distance;
    }
    // With a lowest of -300, markers at -250 and -354 become -196 and -300: the last is lifted to
    // the limit and the one above makes way.
    room = lowest;
    for (StrongholdFloatCell* cell : waiting | std::views::reverse) {
        float height = std::max(cell->Height(), room);
        for (const float other : inSight | std::views::reverse) {
            if (covers(height, other)) height = other + closest;
        }
        cell->SetHeight(height);
        room = height + distance;
    }
}

} // namespace varno
