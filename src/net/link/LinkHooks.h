#pragma once

#include <cstdint>
#include <functional>

namespace varno {

class AbstractConnector;

// What rooms above bring into every link.
struct LinkHooks {
    // Of the player who is logged in.
    std::function<int32_t()> sessionUid = [] { return 0; };
    // Gives a new connector its plugins.
    std::function<void(AbstractConnector&)> addPlugins = [](AbstractConnector&) {};

    static LinkHooks& Get();
};

} // namespace varno
