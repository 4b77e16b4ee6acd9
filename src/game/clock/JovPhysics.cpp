/*
 * Keeps two lists of callbacks: Simulate runs one for a game frame, OnFrame the other for a
 * rendered frame. Requests wait in a queue, which OnFrame empties into the lists before it runs
 * its own. Casts go on to the engine's physics.
 */
#include "game/clock/JovPhysics.h"

#include "engine/object/Class.h"
#include "engine/time/Time.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovPhysics, Component) {}

void JovPhysics::Init() { Object().SetName("__external_physics"); }

void JovPhysics::Request(const TickCallback& callback, Tickables& list, bool add) {
    // A receiver that is gone may have stood where this one stands now.
    const auto isSame = [&](const TickCallback& other) { return other && other == callback; };
    // The queue is searched whichever list a request is for, so one callback has at most one
    // request waiting.
    if (!callback || std::ranges::any_of(m_taskList, isSame, &TickableObjContext::m_callback)) return;
    // An addition is queued only if the list lacks the callback, a removal only if it has it.
    if (std::ranges::any_of(list, isSame) != add) m_taskList.push_back({callback, &list, add});
}

void JovPhysics::ApplyRequests() {
    if (m_taskList.empty()) return;
    for (const auto& [callback, list, add] : m_taskList) {
        // The receiver may have gone since it asked.
        if (!callback) continue;
        // Also sweeps out receivers that are gone. As an addition erases first too, a callback
        // stands in a list once, at its end.
        std::erase_if(*list, [&](const TickCallback& other) { return !other || other == callback; });
        if (add) list->push_back(callback);
    }
    m_taskList.clear();
}

void JovPhysics::ClearTickableCallbacks() {
    m_taskList.clear();
    m_tickableObjects.clear();
    m_frameTickObjects.clear();
}

void JovPhysics::Simulate(float deltaTime) { Run(m_tickableObjects, deltaTime); }

// What a callback requests during this run waits for the next rendered frame.
void JovPhysics::OnFrame() {
    ApplyRequests();
    Run(m_frameTickObjects, Time::Delta());
}

// By index and on a copy, since a callback may empty the list.
void JovPhysics::Run(const Tickables& list, float deltaTime) {
    for (size_t i = 0; i < list.size(); ++i) {
        const TickCallback callback = list[i];
        Objects::Guard(this, "Tick", [&] { callback(deltaTime); });
    }
}

std::optional<Hit> JovPhysics::Raycast(Vec3 origin, Vec3 direction, float maxDistance, uint32_t layerMask) const {
    if (!useEnginePhysics) return {};
    return Physics::CastRay(origin, direction, maxDistance, layerMask);
}

std::optional<Hit> JovPhysics::SphereCast(Vec3 origin, float radius, Vec3 direction, float maxDistance,
                                          uint32_t layerMask) const {
    if (!useEnginePhysics) return {};
    return Physics::CastSphere(origin, radius, direction, maxDistance, layerMask);
}

std::optional<Hit> JovPhysics::CapsuleCast(Vec3 startPoint, Vec3 endPoint, float radius, Vec3 direction,
                                           float maxDistance, uint32_t layerMask) const {
    if (!useEnginePhysics) return {};
    return Physics::CastCapsule(startPoint, endPoint, radius, direction, maxDistance, layerMask);
}

} // namespace varno
