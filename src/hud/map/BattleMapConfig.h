#pragma once

// How a land is shown on one of the two maps. It stands in the template that the land's row of MapInfo names, and each
// map works on a copy.

#include "core/Engine.h"
#include "engine/object/GameObject.h"
#include "engine/ui/Sprites.h"

#include <string>
#include <vector>

namespace varno {

enum class EMapType { MiniMap, BigMap };

class BattleMapConfig final : public Component {
public:
    BattleMapConfig& CopyTo(GameObject& object) const;

    // Whether this land fraction is in the window.
    bool IsInLimitRect(Vec2 posScale) const;
    // Map-local. On the mini-map what lies outside is pinned to the window's border, in its direction.
    Vec2 PlaceInSight(Vec2 posScale) const;

    Shared<Sprite> mapSprite;
    EMapType mapType = EMapType::MiniMap;
    bool fetchParent = false; // the picture is as large as the window
    Vec2 initSize{};          // of the picture, before any zoom
    std::vector<std::string> horzScaleNames, vertScaleNames;

    // Written by the map.
    Vec2 halfMaskSize{};
    Vec2 centerPos{};       // of the picture's origin, from the middle of the mini-map's window
    float scale2Canvas = 0; // units on a metre
};

} // namespace varno
