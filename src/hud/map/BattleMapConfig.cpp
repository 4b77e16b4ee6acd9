/*
 * Holds a land's settings for one map and works out whether, and where, a land fraction appears in
 * the window.
 */
#include "hud/map/BattleMapConfig.h"

#include <algorithm>

namespace varno {

DESCRIBE(BattleMapConfig, Component) {
    fields("mapSprite", &BattleMapConfig::mapSprite);
    fields("mapType", &BattleMapConfig::mapType);
    fields("fetchParent", &BattleMapConfig::fetchParent);
    fields("initSize", &BattleMapConfig::initSize);
    fields("horzScaleNames", &BattleMapConfig::horzScaleNames);
    fields("vertScaleNames", &BattleMapConfig::vertScaleNames);
}

BattleMapConfig& BattleMapConfig::CopyTo(GameObject& object) const {
    BattleMapConfig& copy = object.Add<BattleMapConfig>();
    GetClass().CopyFields(*this, copy, {});
    return copy;
}

bool BattleMapConfig::IsInLimitRect(Vec2 posScale) const {
    // centerPos leads from the window's middle to the picture's origin, so the sum is measured
    // from that middle.
    const Vec2 away = glm::abs(centerPos + initSize * posScale);
    return away.x <= halfMaskSize.x && away.y <= halfMaskSize.y;
}

Vec2 BattleMapConfig::PlaceInSight(Vec2 posScale) const {
    if (mapType == EMapType::BigMap || IsInLimitRect(posScale)) return initSize * posScale;
    const Vec2 way = centerPos + initSize * posScale;
    // Scales the way until its longer side is 1, then out to the border: with a half window of
    // (100, 100), (200, 50) becomes (100, 25).
    return halfMaskSize * way / std::max(std::abs(way.x), std::abs(way.y)) - centerPos;
}

} // namespace varno
