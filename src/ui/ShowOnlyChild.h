#pragma once

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

// An index that no child has hides them all.
inline void ShowOnlyChild(GameObject& parent, int32_t index) {
    for (int32_t i = 0; i < parent.ChildCount(); ++i) parent.ChildAt(i).SetActive(i == index);
}

} // namespace varno
