/*
 * Draws the plane's route, the corridor a parachute can reach and the planned jump on the big map.
 * Ground positions in metres go through SetImagePos, which moves them to the middle of the picture
 * and scales them; SetLinePos adds the stretch to the other end.
 */
#include "hud/map/parachute/AirLineWidget.h"

#include "hud/map/MapGeometry.h"

namespace varno {

DESCRIBE(AirLineWidget, UIComponent) {}

void AirLineWidget::Initialize(const Ref<UIWindow>& window, float unitsOnMetre) {
    scale2Canvas = unitsOnMetre;
    UIComponent::Initialize(window);
}

bool AirLineWidget::Init() {
    // ShowRoute switches on the whole widget but not these two parts, so they must be hidden
    // beforehand.
    HidePlan();
    SetActive(false);
    return true;
}

void AirLineWidget::SetScale(float scale) {
    using enum EWidget;
    for (const EWidget line : {AirLineBg, EdgeLeft, EdgeRight, Airplane, ToTarget})
        Widget(line)->SetLocalScale({1, scale, 1});
    for (const EWidget image : {JumpPos, Recommand}) Widget(image)->SetLocalScale({scale, scale, 1});
}

void AirLineWidget::ShowRoute(const FlightRoute& route, std::optional<Vec2> recommended) {
    constexpr float acrossTheLand = 4342;
    // The strip runs beyond both ends of the flight. With a start at x 1000 and an end at x 3000
    // it goes from -1342 to 5342, and its edges lie 1000 m to either side.
    const Vec2 from = route.end - route.dir * acrossTheLand, to = route.At(acrossTheLand);
    const Vec2 left = Vec2(-route.dir.y, route.dir.x) * FlightRoute::s_parachute_range;
    SetActive(true);
    SetLinePos(route.start, route.end, EWidget::Airplane);
    SetLinePos(from, to, EWidget::AirLineBg);
    SetLinePos(from + left, to + left, EWidget::EdgeLeft);
    SetLinePos(from - left, to - left, EWidget::EdgeRight);
    recommended ? SetImagePos(*recommended, EWidget::Recommand) : Widget(EWidget::Recommand)->SetActive(false);
}

void AirLineWidget::HideRoute() {
    using enum EWidget;
    // ToTarget stays, since the glide is still drawn after the jump.
    for (const EWidget part : {AirLineBg, EdgeLeft, EdgeRight, Airplane, JumpPos}) Widget(part)->SetActive(false);
}

void AirLineWidget::HidePlan() {
    for (const EWidget part : {EWidget::ToTarget, EWidget::JumpPos}) Widget(part)->SetActive(false);
}

void AirLineWidget::SetImagePos(Vec2 ground, EWidget image) {
    Widget(image)->SetActive(true);
    // At 0.5 units on a metre, a point 100 m right of the middle lands at 50.
    Widget(image)->SetLocalPosition({(ground - GlobalDefine::SceneLandSize / 2.f) * scale2Canvas, 0});
}

void AirLineWidget::SetLinePos(Vec2 from, Vec2 to, EWidget line) {
    SetImagePos(from, line);
    StretchLine(*Widget<Rectangle>(line), (to - from) * scale2Canvas);
}

} // namespace varno
