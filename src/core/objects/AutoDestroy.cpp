/*
 * Adds up frame time and, once it exceeds LastTime, gives its object back or destroys it.
 */
#include "core/objects/AutoDestroy.h"

#include "core/pool/ObjectPool.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(AutoDestroy, Component) {
    fields("lastTime", &AutoDestroy::LastTime);
    fields("useObjPool", &AutoDestroy::useObjPool);
}

void AutoDestroy::SetTime(float time) {
    LastTime = time;
    timer = 0;
    destroyed = false;
}

void AutoDestroy::OnFrame() {
    timer += Time::SmoothDelta();
    if (destroyed || timer <= LastTime) return;
    // Without this, a pooled object that is handed out again could go back before SetTime.
    destroyed = true;
    if (useObjPool)
        ObjectPool::Destroy(Object());
    else
        Object().Destroy();
}

} // namespace varno
