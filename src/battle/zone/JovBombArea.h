#pragma once

// Shows the bombs that the server lets fall, if they are near enough to be noticed.

#include "core/events/Subscriptions.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

namespace varno {

class JovBombArea final : public Component {
public:
    void OnCreated() override;

private:
    void OnRecvBombAreaEvent();
    static void Explode(Vec3 position);

    Subscriptions subscriptions;
};

} // namespace varno
