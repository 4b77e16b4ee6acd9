#pragma once

#include "engine/object/GameObject.h"

namespace engine {

// A shape in the plane of its object, for touches that a rectangle is too rough for.
class FlatCollider final : public Component {
public:
    // Its corners, around the object's own place.
    std::vector<Vec2> corners;

    bool Contains(Vec3 worldPoint) const;
};

} // namespace engine
