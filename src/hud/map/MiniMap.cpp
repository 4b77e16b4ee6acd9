/*
 * Scrolls the land under whom the camera follows and hands his distances from the zone's circles
 * to the safety widget. Near the edge of the land the picture stops and his marker leaves the
 * middle instead, taking along what stands around it. Separately, the alarm stick turns a warning
 * triangle while it is held, and sends or withdraws the host's alarm when it is let go.
 */
#include "hud/map/MiniMap.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/zone/AreaCircle.h"
#include "engine/base/Numbers.h"
#include "game/commands/JovCommoncmd.h"
#include "game/utility/Fighters.h"
#include "hud/HudEvents.h"
#include "hud/map/BattleMapSoundSignalWidget.h"
#include "hud/map/BattleSafetyInfoWidget.h"
#include "hud/map/MapGeometry.h"
#include "hud/map/marks/BattleMapAttackWarnWidget.h"
#include "protocol/ClientEnums.h"
#include "view/input/JoystickContext.h"

namespace varno {

DESCRIBE(MiniMap, BattleMap) {}

namespace {

// An alarm that is not turned points south.
float AlarmAngleOf(float heading) { return 180 - heading; }

// Without a drag it points where he faces.
float AlarmAngleOf(const JoystickContext& stick, const JovAbstractPlayer& host) {
    // Headings grow clockwise and the triangle's angle the other way, from south: east, 90, gives
    // 90, and north, 0, gives 180.
    return AlarmAngleOf(stick.isValid ? HeadingOf(stick.direction) : host.cachedTrans()->Euler().y);
}

} // namespace

bool MiniMap::Init() {
    BattleMap::Init();
    OnClick(BattleMap::EWidget::MapBg, EventID::BattleMap_BigMap_Open);
    lineTrans = Widget<Rectangle>(EWidget::LineTransform);
    warnTrans = Widget(EWidget::WarnTriangle);
    if (OptionalWidget(EWidget::SafetyInfoRoot))
        safeWidget = AddWidget<BattleSafetyInfoWidget>(EWidget::SafetyInfoRoot);
    if (OptionalWidget(EWidget::SoundRoot)) AddWidget<BattleMapSoundSignalWidget>(EWidget::SoundRoot);
    if (OptionalWidget(EWidget::WarnPool)) {
        attackWarnWidget = AddWidget<BattleMapAttackWarnWidget>(EWidget::WarnPool, config);
    }
    // The safety info is left out, as it keeps its place when the marker moves. Absent widgets are
    // skipped.
    for (const EWidget slot : {EWidget::LineTransform, EWidget::SoundRoot, EWidget::WarnTriangle, EWidget::WarnPool}) {
        if (const Ref<Rectangle> each = OptionalWidget<Rectangle>(slot)) atMarker.push_back(each);
    }
    return true;
}

void MiniMap::RegisterListener() {
    Listen(EventID::Joystick_Alarm_DragUpdate, &MiniMap::OnAlarmDragUpdate);
    Listen(EventID::Joystick_Alarm_StateChanged, &MiniMap::OnAlarmStateChanged);
    BattleMap::RegisterListener();
}

void MiniMap::UpdateMap(Vec2 followed, float deltaTime) {
    // Writes the config's centerPos, from which IsInLimitRect and PlaceInSight measure.
    Scroll(followed);
    PointToSafety(*lineTrans, followed);
    if (safeWidget) {
        TellDistances(followed);
        safeWidget->UpdateLogic(deltaTime);
    }
    if (attackWarnWidget) attackWarnWidget->UpdatePos(followed / GlobalDefine::SceneLandSize);
}

void MiniMap::Scroll(Vec2 followed) {
    const Vec2 onPicture = followed * config->scale2Canvas;
    // The negated place would bring him to the middle. For one at 50 units, in a window 200 wide,
    // that is -50, but covering the window takes -100; the marker below then stands at -50, left
    // of the middle.
    config->centerPos = CoveringWindow(-onPicture, config->initSize);
    // preMapPos changes only with a move of the picture, so small steps add up until they are
    // visible. centerPos itself is exact in each frame.
    if (IsVisibleStep(preMapPos, config->centerPos)) MovePicture(preMapPos = config->centerPos);

    const Vec2 marker = config->centerPos + onPicture;
    if (!IsVisibleStep(preMarkerPos, marker)) return;
    preMarkerPos = marker;
    for (const Ref<Rectangle>& each : atMarker) each->SetAnchoredPosition(marker);
}

// ---- The zone

void MiniMap::TellDistances(Vec2 followed) {
    if (!safeCircle || !poisonCircle || !preCircle) return;
    // Positive inside of the circle, in metres from its border; SetDist wants the safe one from
    // the outside, hence the minus below.
    const auto inside = [&](const AreaCircle& circle) {
        return circle.radius - glm::distance(followed, circle.position);
    };
    constexpr float shortestWay = 0.001f;
    const float way = preCircle->radius - safeCircle->radius;
    // With radii of 500 at the start, 450 now and 300 at the end, the rate is 50 / 200 = 0.25.
    // Circles of equal size would divide by zero, so their way is replaced by a tiny one.
    const float rate = (preCircle->radius - poisonCircle->radius) / (std::abs(way) < shortestWay ? shortestWay : way);
    safeWidget->SetDist(-inside(*safeCircle), inside(*poisonCircle), inside(*preCircle), rate);
}

void MiniMap::OnAreaCirclePoisonStartFlagUpdate(bool startFlag, float time) {
    if (safeWidget) {
        startFlag ? safeWidget->StartShrinking() : safeWidget->StopShrinking(time);
        // OnAreaCirclePoisonInit hides the widget; the first flag after it, of either kind, brings
        // it back.
        safeWidget->SetActive(true);
    }
    BattleMap::OnAreaCirclePoisonStartFlagUpdate(startFlag, time);
}

void MiniMap::OnAreaCirclePoisonInit() {
    SetActiveSafely(safeWidget, false);
    BattleMap::OnAreaCirclePoisonInit();
}

// ---- The alarm

void MiniMap::OnAlarmDragUpdate(JoystickContext* stick) {
    // The triangle vanishes at the distance from which letting go takes the alarm back, so he sees
    // it beforehand.
    warnTrans->SetActive(stick->rate <= CancelRate);
    if (stick->isValid) warnTrans->SetLocalEuler({0, 0, AlarmAngleOf(HeadingOf(stick->direction))});
}

void MiniMap::OnAlarmStateChanged(JoystickContext* stick) {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    if (!host) return;
    const float angle = AlarmAngleOf(*stick, *host);
    warnTrans->SetActive(stick->state == EInputState::Down);
    // Pressing the stick only shows the triangle; what follows is for the other states, and sends
    // at most one mark.
    if (stick->state == EInputState::Down) return warnTrans->SetLocalEuler({0, 0, angle});

    if (stick->isCanceled) return;
    if (stick->rate > CancelRate) return JovCommoncmd::SendMark(*host, ESignalBtnType::Alarm, WithdrawnMark, 0);
    // The alarm stands where the host is, not where the stick points; the stick gives just the
    // angle, in whole degrees.
    JovCommoncmd::SendMark(*host, ESignalBtnType::Alarm, LandFractionOf(host->cachedTrans()->Position()),
                           engine::ToInteger(angle));
}

} // namespace varno
