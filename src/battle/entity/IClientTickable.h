#pragma once

#include "core/Engine.h"

namespace varno {

class JovClientEvent;

// What lives by the battle's clock: an entity, its parts, and whatever else wants its events.
class IClientTickable : public Trackable {
public:
    IClientTickable() = default;
    IClientTickable(const IClientTickable&) = delete;
    IClientTickable& operator=(const IClientTickable&) = delete;
    virtual ~IClientTickable() = default;

    // True when it was meant for this one. The event stays the sender's.
    virtual bool ProcessEvent(JovClientEvent& e) { return false; }
    // Every game frame, and every rendered frame.
    virtual void Tick(float deltaTime) {}
    virtual void FrameTick(float deltaTime) {}
    virtual void Release() {}
};

} // namespace varno
