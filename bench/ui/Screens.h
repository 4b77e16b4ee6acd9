#pragma once

#include "engine/object/Objects.h"
#include "engine/scene/Templates.h"
#include "support/SamplesContent.h"

namespace bench {

// The packed files, and the root and cameras of the game's screens. Whichever benchmark comes first sets them up.
inline void PrepareScreens() {
    if (engine::Objects::Find("Immortal")) return;
    const SamplesContent content;
    engine::Templates::Clone("Immortal");
}

} // namespace bench
