/*
 * Runs the clock of a notice: StartNotify sets it to 0, and UpdateLogic adds to it until it passes
 * tarTime. At each change the callback comes before the cell's own hook.
 */
#include "ui/notify/NotifyCell.h"

namespace varno {

DESCRIBE(NotifyCell, UIComponent) {}

void NotifyCell::SetInfo(Lent<NotifyCellInfo> info) {
    baseInfo = std::move(info);
    OnInfoUpdate();
}

void NotifyCell::StartNotify() {
    curTime = 0;
    isPlaying = true;
    if (OnStartCallback) OnStartCallback(this);
    OnStartNotify();
}

void NotifyCell::InterruptNotify() {
    isPlaying = false;
    if (OnInterruptCallback) OnInterruptCallback(this);
    OnInterruptNotify();
}

void NotifyCell::EndNotify() {
    isPlaying = false;
    if (OnEndCallback) OnEndCallback(this);
    OnEndNotify();
}

void NotifyCell::UpdateLogic(float deltaTime) {
    if (!isPlaying) return;
    OnUpdate(deltaTime);
    curTime += deltaTime;
    // OnUpdate may have ended or interrupted the notice itself; without asking again, it could end
    // twice.
    if (isPlaying && curTime > tarTime) EndNotify();
    OnLateUpdate(deltaTime);
}

void NotifyCell::Close() {
    baseInfo = nullptr;
    UIComponent::Close();
}

} // namespace varno
