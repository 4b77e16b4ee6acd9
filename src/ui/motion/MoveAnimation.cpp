/*
 * Places a rectangle by its start, its speed and the time gone by, instead of adding up steps.
 * Init has to come before any move, and from then on OnFrame sets the position each frame, over
 * whatever else has changed it.
 */
#include "ui/motion/MoveAnimation.h"

#include "core/Engine.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(MoveAnimation, Component) {}

void MoveAnimation::Init() {
    trans = Object().Get<Rectangle>();
    resourcePlace = trans->AnchoredPosition();
    deltaPlace = {};
}

void MoveAnimation::Move(Vec2 way, float time) {
    if (!(time > 0)) return;
    isEnd = false;
    remainTime = totalTime = time;
    resourcePlace = trans->AnchoredPosition();
    deltaPlace = way / time;
}

void MoveAnimation::ToggleAnima(bool isRight, float length, float time) {
    // The first call with false does nothing, as oscillation begins as false.
    if (isRight == std::exchange(oscillation, isRight)) return;
    MoveRight(isRight ? length : -length, time);
}

void MoveAnimation::OnFrame() {
    if (!trans) return;
    isEnd = remainTime <= 0;
    if (!isEnd) remainTime -= Time::Delta();
    trans->SetAnchoredPosition(resourcePlace + deltaPlace * (isEnd ? totalTime : totalTime - remainTime));
}

} // namespace varno
