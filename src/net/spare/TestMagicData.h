#pragma once

// Put into a scene, it tries the battle link's scramble there and back with 10,000 seeds, and logs "True" for each
// that holds.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class TestMagicData final : public Component {
public:
    void OnFirstFrame() override;
};

} // namespace varno
