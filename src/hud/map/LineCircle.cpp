/*
 * Builds a ring from clones of one bar, each turned 12 degrees further, and lays them out anew
 * when radius or line width changes.
 */
#include "hud/map/LineCircle.h"

#include "engine/ui/Rectangle.h"

#include <cmath>

namespace varno {

DESCRIBE(LineCircle, UIComponent) {}

bool LineCircle::Init() {
    const Ref<GameObject> dynamicLine = Widget(EWidget::DynamicLine);
    dynamicLine->SetActive(true);
    for (size_t i = 0; i < lineCount; ++i) {
        GameObject& bar = dynamicLine->Clone(&Object());
        bar.SetLocalEuler({0, 0, static_cast<float>(i) * deltaDegree});
        lineList[i] = bar.Get<Rectangle>();
    }
    dynamicLine->SetActive(false);
    UpdateCircle();
    return true;
}

void LineCircle::SetRadius(float to) {
    // The old radius is kept when a step is too small, so slow shrinking adds up until it is
    // drawn.
    if (std::abs(radius - to) <= 1) return;
    radius = to;
    UpdateCircle();
}

void LineCircle::SetWidthScale(float to) {
    if (std::abs(widthScale - to) <= 0.001f) return;
    widthScale = to;
    UpdateCircle();
}

void LineCircle::UpdateCircle() {
    // The length at which neighbouring tangents meet at their ends: at a radius of 100 a bar is 2
    // * tan(6 degrees) * 100, about 21 units.
    const float lengthRate = 2 * std::tan(deltaDegree / 2 * engine::DegreesToRadians);
    for (const Ref<Rectangle>& bar : lineList) {
        bar->SetAnchoredPosition(bar->Object().LocalRotation() * engine::Right * radius);
        bar->SetSize({widthScale * width, lengthRate * radius});
    }
}

} // namespace varno
