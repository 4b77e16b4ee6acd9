#pragma once

// A trigger on a part of a vehicle or titan that tells its body whom it touches.

#include "core/Engine.h"
#include "engine/object/Component.h"
#include "engine/physics/ContactReceiver.h"

namespace varno {

class JovEntityWrapper;

class JovEntityHitCollect final : public Component, public ContactReceiver {
public:
    Ref<JovEntityWrapper> Owner;

    void OnCreated() override;
    void OnTriggerBegin(Collider& other) override;
};

} // namespace varno
