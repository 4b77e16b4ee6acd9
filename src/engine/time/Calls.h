#pragma once

// The delayed and repeating calls of all components. Thousands may wait: a frame pays only for those that are due.

#include "engine/object/Component.h"

#include <optional>

namespace engine {

class Calls {
public:
    static CallId Add(Component& owner, float after, std::optional<float> period, std::function<void()> function);
    static void Cancel(Component& owner, CallId call);
    static void Cancel(Component& owner);

    // Makes those that are due, in the order in which they were asked for.
    static void Run();
};

} // namespace engine
