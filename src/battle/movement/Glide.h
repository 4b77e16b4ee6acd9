#pragma once

// Where to show somebody who is only heard of once a tick. Frames and ticks are not of one length and the network is
// uneven, so a frame may bring no snapshot or two. To head for the newest place would make him stumble each time; he
// heads for where he was at a time that runs as evenly as the frames do, and is never more than two ticks old.

#include "engine/math/Math.h"

namespace varno {

class Glide {
public:
    // He is here, and nothing is known of how he came.
    void Start(engine::Vec3 position, float tickSeconds);
    // Once a frame, before that frame's snapshot.
    void Pass(float deltaTime) { ahead += deltaTime; }
    // So many ticks after the one before.
    void Hear(engine::Vec3 position, int32_t ticks);

    // How much of the way that is left a frame of this length goes.
    float Share(float deltaTime) const { return engine::Clamp01(deltaTime / tick); }
    // The place for this frame. When the snapshots stay away he runs on, and the velocity dies down.
    engine::Vec3 Step(engine::Vec3 from, engine::Vec3& velocity, float deltaTime) const;

private:
    float tick = 0.03f;
    engine::Vec3 newest{0};
    engine::Vec3 pace{0}; // between the last two snapshots
    float ahead = 0;      // seconds from the newest to the time that is shown
};

} // namespace varno
