/*
 * Turns a sound's mark towards its source and, in titan mode alone, fades it by the weight.
 */
#include "hud/map/BattleMapSoundSignalWidget.h"

#include "engine/ui/Image.h"
#include "game/utility/FightMode.h"

namespace varno {

DESCRIBE(BattleMapSoundSignalWidget, SoundSignalWidget) {}

void BattleMapSoundSignalWidget::Show(const SoundCell& cell, float weight) {
    // Headings grow clockwise and this angle the other way: east, 90, becomes -90.
    cell.object->SetLocalEuler({0, 0, -cell.cachedDir});
    if (!JovUtility::IsTitanMode()) return;
    const Ref<Image> image = cell.object->ChildAt(0).Get<Image>();
    Color color = image->Color();
    color.a = weight;
    image->SetColor(color);
}

} // namespace varno
