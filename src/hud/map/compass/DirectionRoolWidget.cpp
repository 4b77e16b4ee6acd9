/*
 * Builds the strip of headings once, in Init, and from then on slides it against the camera's yaw.
 * OnFrame also writes the yaw and the place of the camera into the context, which the marks and
 * sounds made in Init share to find their offsets.
 */
#include "hud/map/compass/DirectionRoolWidget.h"

#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "engine/ui/Text.h"
#include "hud/map/compass/BattleRoolSoundSignalWidget.h"
#include "hud/map/marks/SignalMarkCollection.h"
#include "ui/widget/SimpleObjPool.h"
#include "view/camera/CameraSystem.h"

namespace varno {

DESCRIBE(DirectionRoolWidget, UIComponent) {}

bool DirectionRoolWidget::Init() {
    dirPool = Widget<SimpleObjPool>(EWidget::DirPool);
    degPool = Widget<SimpleObjPool>(EWidget::DegreePool);
    unitsPerDegree = Widget<Rectangle>(EWidget::Mask)->Width() / ShowDegRange;
    // The widths are set before the marks that share this context are made.
    context.midWidth = Widget<Rectangle>(Object())->Width();
    context.sideWidth = Widget<Rectangle>(EWidget::LeftSide)->Width();
    AddWidget<SignalMarkCollection>(EWidget::SignalRoot, MarkSheet{.roolContext = &context});
    AddWidget<BattleRoolSoundSignalWidget>(EWidget::SoundRoot, context);
    AddCells();
    return true;
}

// Twice around, so that the window is full at every heading.
void DirectionRoolWidget::AddCells() {
    constexpr std::array DirStrs{"N", "NE", "E", "SE", "S", "SW", "W", "NW"};
    constexpr int32_t degreesPerDir = DeltaDegree * CellCountPerDir;
    dirPool->Init(0);
    degPool->Init(0);
    // Yaw reaches 180 either way and the window shows 90 more, so cells are needed from -270 to
    // 270. Place -315 becomes degree 45, which divides by 45 and takes name 1, NE.
    for (int32_t place = -360; place < 360; place += DeltaDegree) {
        const int32_t degree = (place + 360) % 360;
        const bool isNamed = degree % degreesPerDir == 0;
        const Ref<GameObject> cell = (isNamed ? dirPool : degPool)->FetchObj();
        cell->SetLocalPosition({static_cast<float>(place) * unitsPerDegree, 0, 0});
        cell->GetBelow<Text>()->SetString(isNamed ? DirStrs.at(static_cast<size_t>(degree / degreesPerDir))
                                                  : NumericStringManager::GetNumber(degree));
    }
}

// The safe zone's mark is new, and has missed where that is.
void DirectionRoolWidget::OnEndOfInit() { EventManager::instance().BroadCast(EventID::AreaCircle_RequestUpdate); }

void DirectionRoolWidget::OnFrame() {
    context.dir = CameraSystem::instance().ShowEuler().y;
    context.centerPos = CameraSystem::instance().ShowPos();
    const float yaw = AngleUtility::RestrictAngle_NP180(context.dir);
    // The context is already fresh here, so the marks follow turns too small to move the strip. As
    // preEulerY starts at 360 and yaw stays within 180, the first frame gets through.
    if (std::abs(yaw - preEulerY) <= 1) return;
    preEulerY = yaw;
    for (const Ref<SimpleObjPool>& strip : {dirPool, degPool}) {
        strip->Object().SetLocalPosition({-yaw * unitsPerDegree, strip->Object().LocalPosition().y, 0});
    }
}

} // namespace varno
