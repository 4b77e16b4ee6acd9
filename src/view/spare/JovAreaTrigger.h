#pragma once

// Says on the event bus when something enters or leaves the collider of its object.

#include "core/Engine.h"
#include "engine/object/Component.h"
#include "engine/physics/ContactReceiver.h"

namespace varno {

class JovAreaTrigger final : public Component, public ContactReceiver {
public:
    int32_t triggerID = 0;
    // The first who enters takes it away.
    bool triggerOnce = true;

    void OnCreated() override;
    void OnTriggerBegin(Collider& other) override;
    void OnTriggerEnd(Collider& other) override;

private:
    bool isTrigered = false;
};

} // namespace varno
