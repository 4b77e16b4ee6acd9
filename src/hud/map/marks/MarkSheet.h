#pragma once

#include "hud/map/BattleMapConfig.h"
#include "hud/map/compass/DirectionRoolContext.h"

namespace varno {

// What marks are drawn on: a map or the compass. Only one of the two is there.
struct MarkSheet {
    Ref<BattleMapConfig> mapConfig{};
    Ref<DirectionRoolContext> roolContext{};

    bool Is(EMapType type) const { return mapConfig && mapConfig->mapType == type; }
};

} // namespace varno
