#pragma once

// Beside a Camera, it lets the solids that glow shine on what is around them: lamps, sights, a titan's eyes.
//
//     - Bloom: { strength: 0.8 }

#include "engine/object/GameObject.h"

namespace engine {

class Camera;

class Bloom final : public Component {
public:
    float strength = 1;

    // 0 for a camera without one.
    static float Of(const Camera& camera);
};

} // namespace engine
