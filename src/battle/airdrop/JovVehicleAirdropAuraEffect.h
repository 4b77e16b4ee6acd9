#pragma once

// Marks the place of a vehicle that comes from the air, until somebody drives it or it is wrecked.

#include "core/events/Subscriptions.h"
#include "engine/math/Math.h"
#include "engine/object/Component.h"

#include <string_view>

namespace varno {

class JovAbstractPlayer;

class JovVehicleAirdropAuraEffect final : public Component {
public:
    // None for a person, and without the template.
    static Ref<JovVehicleAirdropAuraEffect> Create(const JovAbstractPlayer& entity, Vec3 placePos,
                                                   std::string_view auraPrefabPath);

    static bool IsOver(const JovAbstractPlayer& entity);

private:
    void OnVehicleStateChanged();

    int32_t vehicleUid = 0;
    Subscriptions subscriptions;
};

} // namespace varno
