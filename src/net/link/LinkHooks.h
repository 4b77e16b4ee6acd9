#pragma once

#include "core/Hooks.h"

#include <cstdint>

namespace varno {

class AbstractConnector;

// What rooms above bring into every link.
struct LinkHooks {
    // Of the player who is logged in.
    Hook<int32_t()> sessionUid{"sessionUid"};
    // Gives a new connector its plugins.
    Hook<void(AbstractConnector&)> addPlugins{"addPlugins"};
};

} // namespace varno
