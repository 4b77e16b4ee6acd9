#pragma once

// What stands between the camera and whoever it follows, and would hide him. While it is listed here, only a share of
// the pixels of it and of what is below it are drawn, so that both are seen.

#include "engine/object/GameObject.h"

#include <vector>

namespace engine {

class Model;

class Thinned {
public:
    struct Thing {
        Ref<GameObject> object;
        float share = 1;
    };
    static inline std::vector<Thing> things;

    static float ShareOf(const GameObject& object);
    // Whether a line from one place to another passes through one of its solids, or close by.
    static bool IsInTheWay(const Model& model, Vec3 from, Vec3 to);
};

} // namespace engine
