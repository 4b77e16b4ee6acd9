#pragma once

#include "core/Engine.h"
#include "engine/object/GameObject.h"

#include <string_view>

namespace varno {

// The template at a path, whatever its extension. None, and a log line, when there is none.
Ref<const GameObject> FindPrefab(std::string_view fullPathInResources);

} // namespace varno
