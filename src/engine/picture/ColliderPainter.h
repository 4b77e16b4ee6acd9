#pragma once

// Draws the scene as what it is to the physics, for a camera that `showsColliders`: every solid collider, in a colour
// of its object's own, under a hazy sky.

#include "engine/picture/Camera.h"
#include "engine/picture/GraphicsMemory.h"
#include "engine/picture/Shader.h"

#include <vector>

namespace engine {

class Collider;

class ColliderPainter {
public:
    ColliderPainter();
    void Draw(const Camera& camera, GraphicsMemory& memory);

private:
    struct Sky {
        Sky();
        Shader shader;
        int32_t toDirection, above, horizon;
    };
    struct Solids {
        Solids();
        Shader shader;
        int32_t toCamera, toClip, cameraPlace, color, horizon, isLandscape;
    };
    Sky sky;
    Solids solids;
    // Listed anew for every camera.
    std::vector<const Collider*> colliders;
};

} // namespace engine
