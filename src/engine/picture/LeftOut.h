#pragma once

// What stands between the camera and whoever it follows, and would hide him. While it is listed here, neither it nor
// what is below it is drawn.

#include "engine/object/GameObject.h"

#include <vector>

namespace engine {

class Model;

class LeftOut {
public:
    static inline std::vector<Ref<GameObject>> objects;

    static bool Contains(const GameObject& object);
    // Whether a line from one place to another passes through one of its solids, or close by.
    static bool IsInTheWay(const Model& model, Vec3 from, Vec3 to);
};

} // namespace engine
