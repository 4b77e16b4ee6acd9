/*
 * Switches its object on, adds up frame time, and switches it off once more than lastTime has
 * passed.
 */
#include "core/objects/DelayHide.h"

#include "engine/object/GameObject.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(DelayHide, Component) {}

void DelayHide::Enable(float t) {
    Object().SetActive(true);
    lastTime = t;
    // A second call while it is shown starts the wait over.
    timer = 0;
    enable = true;
}

void DelayHide::ShieldUntilNoticed(GameObject& shield) {
    constexpr float secondsToNotice = 0.5f;
    shield.GetOrAdd<DelayHide>()->Enable(secondsToNotice);
}

void DelayHide::OnFrame() {
    if (!enable) return;
    timer += Time::Delta();
    if (timer <= lastTime) return;
    enable = false;
    Object().SetActive(false);
}

} // namespace varno
