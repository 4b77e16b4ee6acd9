/*
 * A click clears canClick and restarts the clock, and UpdateFloat allows the next one when
 * totalTime has passed.
 */
#include "ui/spare/TimeCountButton.h"

namespace varno {

DESCRIBE(TimeCountButton, UIComponent) { TimeCountButton::Describe(fields); }

void TimeCountButton::Describe(Fields<TimeCountButton>& fields) { fields("totalTime", &TimeCountButton::totalTime); }

void TimeCountButton::Initialize(const Ref<UIWindow>& window, const Callback<>& onClick) {
    OnClickCallBack = onClick;
    Initialize(window);
}

bool TimeCountButton::Init() {
    UIComponent::OnClick(Object(), &TimeCountButton::OnClick);
    return UIComponent::Init();
}

void TimeCountButton::OnClick(UIEvent*) {
    // Locked before the callback runs, so a click that comes from within it is ignored.
    if (!std::exchange(canClick, false)) return;
    curTime = 0;
    OnClickCallBack();
}

void TimeCountButton::UpdateFloat(float deltaTime) {
    if (canClick) return;
    curTime += deltaTime;
    canClick = curTime >= totalTime;
}

} // namespace varno
