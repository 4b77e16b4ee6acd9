#pragma once

#include "core/Engine.h"

#include <optional>

namespace engine {
class GameObject;
}

namespace varno {

// What a titan's weapon is told with the pull of its trigger. A rifle reads none of it.
struct ShootArgs {
    std::optional<float> charge; // from 0 to 1
    Ref<GameObject> target;
};

} // namespace varno
