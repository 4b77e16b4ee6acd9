#pragma once

// What lines and trails share: a see-through band through some points, which turns its flat side to the camera.
// The texture of its material, if any, lies once on each stretch between two points.

#include "engine/model/Palette.h"
#include "engine/picture/Renderer.h"

namespace engine {

class Ribbon : public Renderer {
public:
    // At its start and at its end.
    Vec2 width{0.1f};
    Paint startColor, endColor;

protected:
    struct Knot {
        Vec3 place{0};
        // From 0, the start, to 1.
        float along = 0;
    };
    // Empty, for ShowKnots. One list serves all ribbons.
    static std::vector<Knot>& NoKnots();
    void ShowKnots(SceneList& list, std::span<const Knot> knots) const;
};

} // namespace engine
