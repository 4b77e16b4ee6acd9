/*
 * Draws a pilot's chip count against its maximum, as a slider and two numbers, for a pilot that
 * has chip data and is not owned.
 */
#include "economy/loadout/widgets/TFAgentSlider.h"

#include "economy/loadout/items/TFPolit.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/control/Slider.h"

namespace varno {

DESCRIBE(TFAgentSlider, UIComponent) {}

void TFAgentSlider::RefressUI(const TFPolit& pilot) {
    SetActive(pilot.chip && !pilot.IsOwned());
    if (!pilot.chip) return;
    const auto& [sprite, nowNum, maxNum] = *pilot.chip;
    // The casts keep the fraction: 15 of 60 gives 0.25, where whole numbers would give 0.
    Object().Get<Slider>()->SetValue(maxNum > 0 ? static_cast<float>(nowNum) / static_cast<float>(maxNum) : 0);
    Widget<Text>(EWidget::Left)->SetString(std::to_string(nowNum));
    Widget<Text>(EWidget::Right)->SetString(std::to_string(maxNum));
    Widget<Image>(EWidget::Icon)->SetSprite(sprite);
}

} // namespace varno
