/*
 * Places one marker for a stronghold on the screen. Each bearing of the host decides whether he
 * stands in the stronghold, updates the distance and computes posInRect, the marker's place over
 * the stronghold or at the border. Outside, the rectangle takes that place directly; entering or
 * leaving starts a slide, which UpdateFloat carries on until it ends. StrongholdPanel may then
 * shift the rectangle's height, so posInRect and the shown position can differ.
 */
#include "hud/strongholds/StrongholdFloatCell.h"

#include "battle/stronghold/JovStrongholdManager.h"
#include "core/events/EventManager.h"
#include "core/text/NumericStringManager.h"
#include "game/utility/Fighters.h"
#include "hud/map/MapGeometry.h"
#include "view/camera/OverWorldPoint.h"

namespace varno {

DESCRIBE(StrongholdFloatCell, UIComponent) {}

bool StrongholdFloatCell::Init() {
    cell = AddWidget<BattleStrongholdCell>(EWidget::Cell);
    distText = Widget<Text>(EWidget::DistText);
    dirObj = Widget(EWidget::DirObj);
    rectTrans = Widget<Rectangle>(Object());
    return true;
}

void StrongholdFloatCell::RegisterListener() {
    Listen(EventID::Actor_Bearing_Update, &StrongholdFloatCell::OnBearing);
    Listen(cell->OnStateChanged, [this](ECampType owner) {
        // The pick notice is for the host's side taking the stronghold while he stands in it.
        if (owner != ECampType::Host || !isEnter) return;
        EventManager::instance().BroadCast(EventID::BattlePickNotify_Notify_Stronghold);
    });
}

void StrongholdFloatCell::Set(int32_t uid, int32_t index, Vec2 enter) {
    context = JovStrongholdManager::instance().TryGetValue(uid);
    cell->Set(uid, index);
    enterPos = enter;
}

void StrongholdFloatCell::OnBearing(int32_t uid, Vec3 position, Vec3) {
    if (!context || uid != JovUtility::GetHostPlayerId()) return;
    if (context->IsNear(position) != isEnter) StartMove(!isEnter);
    distText->SetString(NumericStringManager::GetNumber(ToInteger(glm::distance(position, context->location()))));

    // FindPlace runs even while he is inside or the marker slides, because Target() needs a fresh
    // posInRect for the way back out.
    const bool isInSight = FindPlace(), follows = !isStartMove && !isEnter;
    waits = follows && !isInSight;
    dirObj->SetActive(waits);
    if (!follows) return;
    rectTrans->SetAnchoredPosition(posInRect);
    // The angle is measured from straight up and negated to turn clockwise: a place at (100, 0)
    // gives -90, one at (0, 100) gives 0.
    if (!isInSight) dirObj->SetLocalEuler({0, 0, -glm::degrees(std::atan2(posInRect.x, posInRect.y))});
}

bool StrongholdFloatCell::FindPlace() {
    constexpr Vec3 Offset{0, 6, 0};
    const Ref<Camera> camera = CameraSystem::instance().Camera();
    // Without a camera posInRect keeps its last value.
    if (!camera) return false;
    const Rectangle& bounds = *rectTrans->Parent();
    const Vec2 half = bounds.Size() / 2.0f;
    const Vec3 point = context->location() + Offset;
    if (const std::optional<Vec2> seen = OverWorldPoint(bounds, point)) {
        const bool isInside = std::abs(seen->x) <= half.x && std::abs(seen->y) <= half.y;
        posInRect = isInside ? *seen : OnBorder(*seen, half);
        return isInside;
    }
    // What lies behind is to one side, the lower the farther he has to turn.
    const Vec3 fromCamera = glm::inverse(camera->Object().Rotation()) * (point - camera->Object().Position());
    // A turn of 90 degrees puts the marker at mid-height, 135 halfway down and 180 at the bottom.
    const float turn = std::abs(HeadingOf({fromCamera.x, fromCamera.z}));
    posInRect = {std::copysign(half.x, fromCamera.x), -half.y * InverseLerp(90, 180, turn)};
    return false;
}

Vec2 StrongholdFloatCell::OnBorder(Vec2 point, Vec2 half) {
    // Comparing cross products finds the side that is hit first. With half (200, 100), the point
    // (400, 100) gives 40000 against 20000, a factor of 0.5 and so (200, 50). The middle itself
    // has no direction and goes to the top.
    const float beyond = std::max(std::abs(point.x) * half.y, std::abs(point.y) * half.x);
    return beyond > 0 ? point * (half.x * half.y / beyond) : Vec2(0, half.y);
}

bool StrongholdFloatCell::IsInSightBeside(float side) const {
    constexpr float width = 80;
    // Multiplying by side makes one test serve both borders: in a parent 1000 wide, x = -450 with
    // side -1 gives 450, which is above 420.
    return !waits && !isEnter && posInRect.x * side > rectTrans->Parent()->Width() / 2 - width;
}

void StrongholdFloatCell::StartMove(bool entering) {
    isEnter = entering;
    posLerp.Ready(EStaticLerpMode::Curve3, Vec3(rectTrans->AnchoredPosition(), 0), Target(), moveTime);
    isStartMove = true;
    curTime = 0;
}

void StrongholdFloatCell::UpdateFloat(float deltaTime) {
    if (!isStartMove) return;
    curTime += deltaTime;
    // The target is passed anew each time, as the place over the stronghold moves with the view
    // during the slide.
    posLerp.ManualUpdate(Target(), curTime);
    isStartMove = curTime <= moveTime;
    rectTrans->SetAnchoredPosition(isStartMove ? posLerp.CurValue() : Target());
}

} // namespace varno
