#pragma once

#include "core/Engine.h"
#include "engine/physics/Physics.h"

namespace varno {

// Sorts the nearest hit first.
struct RaycastHitOrder {
    bool operator()(const Hit& x, const Hit& y) const { return x.distance < y.distance; }
};

} // namespace varno
