/*
 * Runs a two-point line along the straight way of a shot and gives it back to the pool once its
 * tail has arrived. Fly places the copy at the start and turns it towards the end, so the points
 * are mere distances ahead.
 */
#include "view/effects/ShotTracer.h"

#include "core/pool/ObjectPool.h"
#include "engine/particles/LineRenderer.h"
#include "engine/time/Time.h"
#include "game/loading/BattlePrefabPreload.h"
#include "view/effects/PooledEffect.h"

namespace varno {

DESCRIBE(ShotTracer, Component) {
    fields("speed", &ShotTracer::speed);
    fields("length", &ShotTracer::length);
}

void ShotTracer::Fly(Vec3 from, Vec3 to) {
    const Shared<const GameObject> look = BattlePrefabPreload::instance().GetPrefab(BattlePrefabPreload::E_SHOT_TRACER);
    if (!look) return;
    ShotTracer& tracer = *ObjectPool::Instantiate(*look, from, LookRotation(to - from)).Get<ShotTracer>();
    tracer.way = glm::distance(from, to);
    // A pooled copy still has the values of its last flight.
    tracer.flown = 0;
    tracer.seen = false;
}

void ShotTracer::OnCreated() {
    line = Object().Get<LineRenderer>();
    line->points.resize(2);
}

// However short its way and however long the frame, one picture shows it at the muzzle.
void ShotTracer::OnLateFrame() {
    if (std::exchange(seen, true)) flown += speed * Time::Delta();
    if (flown >= way) return ReturnEffect(Object());
    // The head waits at the end while the tail catches up: with a way of 20, a length of 14 and 10
    // flown, the line runs from 20 back to 10.
    line->points[0] = Forward * std::min(flown + length, way);
    line->points[1] = Forward * flown;
}

} // namespace varno
