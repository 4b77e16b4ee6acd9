#pragma once

#include <cstdint>

namespace varno {

// How a titan's thrower is, as the server tells it.
enum EThrowerState : int32_t {
    E_THROWER_ST_NOT_READY,
    E_THROWER_ST_DEPLOY,
    E_THROWER_ST_READY,
    E_THROWER_ST_CHARGING,
    E_THROWER_ST_FIRING,
    E_THROWER_ST_OVERLOADED,
    E_THROWER_ST_ABOUT_DEACTIVATE
};

} // namespace varno
