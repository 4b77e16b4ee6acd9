#pragma once

#include "core/Engine.h"

#include <string>

namespace varno {

// What an entity is told when it gets its body. People read only the rid.
struct EntityAttachableData {
    int32_t rid = 0;
    std::string bodyModules;                    // the path of a model
    OrderedMap<int32_t, int32_t> weaponModules; // rids by slot
};

} // namespace varno
