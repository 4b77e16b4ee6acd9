#include "ui/window/WaitingWidget.h"

#include "engine/time/Time.h"

namespace varno {

DESCRIBE(WaitingWidget, UIComponent) {}

void WaitingWidget::StartRotate(float interval, float angle) {
    deltaRotation = {0, 0, angle};
    rotateInterval = interval;
    curTime = 0;
    isStart = true;
}

void WaitingWidget::OnFrame() {
    if (!isStart) return;
    curTime -= Time::Delta();
    // One step a frame at most, however long it was.
    if (curTime >= 0) return;
    curTime = rotateInterval;
    Object().SetLocalEuler(Object().LocalEuler() + deltaRotation);
}

} // namespace varno
