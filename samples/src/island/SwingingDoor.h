#pragma once

// Turns the "Swing" of a door (templates/World/Door.yaml). Doors get it when they are first used.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class SwingingDoor final : public Component {
public:
    // Opens the nearest door within reach away from this place, or shuts it. False when there is none.
    static bool UseFrom(Vec3 feet);

    void OnFrame() override;

private:
    void Use(Vec3 from);

    float angle = 0;
    float wanted = 0;
};

} // namespace varno
