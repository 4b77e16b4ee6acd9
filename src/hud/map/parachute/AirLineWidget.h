#pragma once

// The flight and the planned jump, drawn on the big map. Unlike the marks it measures from the middle of the picture.

#include "hud/map/parachute/FlightRoute.h"
#include "ui/UIComponent.h"

namespace varno {

class AirLineWidget final : public UIComponent {
public:
    enum class EWidget { AirLineBg, EdgeLeft, EdgeRight, Airplane, ToTarget, JumpPos, Recommand };

    void Initialize(const Ref<UIWindow>& window, float unitsOnMetre);
    void SetScale(float scale);

    // All take ground positions.
    void ShowRoute(const FlightRoute& route, std::optional<Vec2> recommended);
    void HideRoute();
    void ShowJump(Vec2 jump) { SetImagePos(jump, EWidget::JumpPos); }
    void ShowGlide(Vec2 from, Vec2 target) { SetLinePos(from, target, EWidget::ToTarget); }
    void HidePlan();

private:
    bool Init() override;
    void SetImagePos(Vec2 ground, EWidget image);
    void SetLinePos(Vec2 from, Vec2 to, EWidget line);

    float scale2Canvas = 0;
};

} // namespace varno
