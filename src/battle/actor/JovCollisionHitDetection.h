#pragma once

// Tells those who watch a flying thing what it touches.

#include "core/Engine.h"
#include "engine/object/Component.h"
#include "engine/physics/ContactReceiver.h"

#include <vector>

namespace varno {

class ICollisionSensor : public Trackable {
public:
    virtual ~ICollisionSensor() = default;
    // It hears only of objects on these layers.
    uint32_t layerMask = 0;
    virtual void OnCollidedEvent(Collider& col, bool isEnter) = 0;
};

class JovCollisionHitDetection final : public Component, public ContactReceiver {
public:
    void AddSensor(ICollisionSensor& sensor);
    // Also while it is being told.
    void RemoveSensor(const ICollisionSensor& sensor);
    void Notify(Collider& col, bool isEnter);

    void OnCollisionBegin(Collider& other) override { Notify(other, true); }
    void OnCollisionEnd(Collider& other) override { Notify(other, false); }
    void OnTriggerBegin(Collider& other) override { Notify(other, true); }
    void OnTriggerEnd(Collider& other) override { Notify(other, false); }

private:
    std::vector<Ref<ICollisionSensor>> m_sensors;
};

// On a trigger of a vehicle: what flies into it is told that it has hit something.
class JovCollisionHitResponse final : public Component, public ContactReceiver {
public:
    void OnCreated() override;
    void OnTriggerBegin(Collider& other) override;

private:
    Ref<Collider> m_col;
};

} // namespace varno
