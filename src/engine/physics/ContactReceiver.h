#pragma once

namespace engine {

class Collider;

// For components that want to know what their object touches. A contact is told on the collider's own object and on
// that of the body it belongs to, after each physics step; ends also when a collider is hidden or destroyed.
class ContactReceiver {
public:
    virtual ~ContactReceiver() = default;
    // One of the two is a trigger.
    virtual void OnTriggerBegin(Collider& other) {}
    virtual void OnTriggerEnd(Collider& other) {}
    // Both are solid.
    virtual void OnCollisionBegin(Collider& other) {}
    virtual void OnCollisionEnd(Collider& other) {}
};

} // namespace engine
