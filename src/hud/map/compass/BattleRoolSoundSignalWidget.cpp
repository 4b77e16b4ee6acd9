/*
 * Places sounds on the compass: Show sets the size of an icon, and OnLateFrame moves its cell by
 * the heading kept for it.
 */
#include "hud/map/compass/BattleRoolSoundSignalWidget.h"

namespace varno {

DESCRIBE(BattleRoolSoundSignalWidget, SoundSignalWidget) {}

void BattleRoolSoundSignalWidget::Initialize(const Ref<UIWindow>& window, DirectionRoolContext& context) {
    roolContext = &context;
    UIComponent::Initialize(window);
}

void BattleRoolSoundSignalWidget::Show(const SoundCell& cell, float weight) {
    // A weight of 1 gives full size, 0.5 two thirds, and 0 still a third.
    const float scale = (2 * weight + 1) / 3;
    cell.object->ChildAt(0).SetLocalScale({scale, scale, 1});
}

void BattleRoolSoundSignalWidget::OnLateFrame() {
    for (const auto& [uid, cell] : playerMap) {
        if (cell.object) cell.object->SetLocalPosition({roolContext->OffsetOfHeading(cell.cachedDir), 0, 0});
    }
}

} // namespace varno
