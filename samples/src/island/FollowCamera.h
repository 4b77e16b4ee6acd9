#pragma once

// Looks at somebody from behind and above, and comes closer where a wall is in the way. The captured mouse swings it
// round: a click captures it, Escape frees it.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class FollowCamera final : public Component {
public:
    Ref<GameObject> target;
    // Of what it looks at, above the target's feet.
    float height = 1.6f;
    float distance = 4;
    float yaw = 0;
    float pitch = 12;

    // For a driver, who has no hand free for the mouse.
    void DriftTowards(float heading);

    void OnFrame() override;
    void OnLateFrame() override;
    void OnHidden() override;

private:
    // Both follow their settings softly.
    float heightNow = height;
    float distanceNow = distance;
    float secondsSinceMouse = 0;
};

} // namespace varno
