/*
 * Shows pooled marks by id, each for a number of seconds. Show takes an object and starts its
 * timer, UpdateFloat drives the timers, and OnTimeUp gives the object back and drops the entry.
 */
#include "hud/map/marks/FleetingMarks.h"

#include "ui/widget/SimpleObjPool.h"

namespace varno {

DESCRIBE(FleetingMarks, UIComponent) {}

void FleetingMarks::Initialize(const Ref<UIWindow>& window, const Ref<BattleMapConfig>& mapConfig) {
    config = mapConfig;
    UIComponent::Initialize(window);
}

bool FleetingMarks::Init() {
    pool = Widget<SimpleObjPool>(Object());
    pool->Init(Capacity);
    timerMap.reset(SmartReferencePool::Fetch<TimerMap>());
    timerMap->SetAutoRemove(true);
    timerMap->OnTimeUp = {this, &FleetingMarks::OnTimeUp};
    return true;
}

void FleetingMarks::UpdateFloat(float deltaTime) {
    // There are no timers before Init or after Close.
    if (timerMap) timerMap->Update(deltaTime);
}

void FleetingMarks::Close() {
    timerMap.reset();
    UIComponent::Close();
}

GameObject& FleetingMarks::Show(int32_t id, Vec2 posScale, float seconds) {
    Mark& mark = marks[id];
    // A repeated id keeps its object, so one shooter or drop has a single mark.
    if (!mark.object) mark.object = pool->FetchObj();
    mark.posScale = posScale;
    timerMap->Start(id, seconds);
    return *mark.object;
}

void FleetingMarks::OnTimeUp(int32_t id) {
    if (const Mark* mark = marks.Find(id)) pool->Release(mark->object);
    marks.Remove(id);
}

} // namespace varno
