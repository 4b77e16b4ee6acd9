#pragma once

// The hit parts of a figure: the triggers on its bones. A crowd has a thousand, all of which move in every frame, but
// where exactly they are matters only while something is near. So the physics sort them by the ball in which they stay
// however the bones turn, and place the single ones when a ray, a question or another collider gets near it.
//
// It stands on the bone from which the others hang, and counts the triggers that are below when it comes into being.
// From then on these bones only turn.

#include "engine/object/Component.h"
#include "engine/physics/Collider.h"

#include <vector>

namespace engine {

class HitParts final : public Component {
public:
    // The radius of the ball around this object.
    float reach = 1;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override;

private:
    friend class PhysicsWorld;

    // Whether this one can be placed later.
    bool LeavesBehind(Collider& part);
    // Keeps the ball within the room by which the parts are sorted.
    void Follow();
    void CatchUp();

    std::vector<Ref<Collider>> parts;
    Bounds room;
    bool behind = false;
};

} // namespace engine
