/*
 * Passes the contacts of an object on to the sensors whose layer mask fits what was touched. They
 * come from the engine's callbacks, or from a JovCollisionHitResponse, whose trigger looks for a
 * detection on whatever enters it. Sensors may come and go while they are being told.
 */
#include "battle/actor/JovCollisionHitDetection.h"

#include "engine/object/GameObject.h"
#include "engine/physics/Collider.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovCollisionHitDetection, Component) {}

void JovCollisionHitDetection::AddSensor(ICollisionSensor& sensor) {
    const Ref<ICollisionSensor> added = &sensor;
    if (std::ranges::find(m_sensors, added) != m_sensors.end()) return;
    // A place emptied by RemoveSensor is used again before the list grows.
    const auto free = std::ranges::find(m_sensors, Ref<ICollisionSensor>());
    (free != m_sensors.end() ? *free : m_sensors.emplace_back()) = added;
}

// Its place stays, so that the next one is not passed over.
void JovCollisionHitDetection::RemoveSensor(const ICollisionSensor& sensor) {
    for (Ref<ICollisionSensor>& each : m_sensors) {
        if (each == &sensor) each = nullptr;
    }
}

void JovCollisionHitDetection::Notify(Collider& col, bool isEnter) {
    // Layer 5 gives the bit 32. The mask keeps the shift below the width of the number, past which
    // it is undefined.
    const uint32_t layerBit = 1u << (col.Object().Layer() & 31);
    // By index, because a sensor may add another from its callback, and a growing vector would
    // invalidate iterators.
    for (size_t i = 0; i < m_sensors.size(); ++i) {
        if (m_sensors[i] && (m_sensors[i]->layerMask & layerBit)) m_sensors[i]->OnCollidedEvent(col, isEnter);
    }
}

DESCRIBE(JovCollisionHitResponse, Component) {}

void JovCollisionHitResponse::OnCreated() { m_col = Object().Get<Collider>(); }

void JovCollisionHitResponse::OnTriggerBegin(Collider& other) {
    const Ref<JovCollisionHitDetection> detection = other.Object().Get<JovCollisionHitDetection>();
    // The detection hears of the collider on this object, not of its own.
    if (detection && m_col) detection->Notify(*m_col, true);
}

} // namespace varno
