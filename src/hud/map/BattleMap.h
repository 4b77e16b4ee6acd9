#pragma once

// What the mini-map and the big map share: a picture of the land behind a window, and two layers that move with it, one
// for the zones and one for the marks.

#include "hud/map/BattleMapConfig.h"
#include "ui/UIComponent.h"

namespace engine {
class Rectangle;
}

namespace varno {

class AreaCircle;
class BattleAirDropSignalWidget;
class LineCircle;
class SignalMarkCollection;

class BattleMap : public UIComponent {
public:
    // Each map has more, from Count on.
    enum class EWidget {
        MapBg,
        DangerRoot,
        Cursor,
        OuterPoi,
        InnerPoi,
        BombCircle,
        HorzScale,
        VertScale,
        Mask,
        SignalRoot,
        AirDropMark,
        Count
    };

    // Every frame, shown or not.
    void UpdateLogic(float deltaTime);

protected:
    bool Init() override;
    void RegisterListener() override;
    void OnEndOfInit() override;

    virtual EMapType MapType() const = 0;
    virtual void OnAreaCirclePoisonStartFlagUpdate(bool startFlag, float) { isStartShrink = startFlag; }
    virtual void OnAreaCirclePoisonInit();
    // With the ground position of what the camera follows.
    virtual void UpdateMap(Vec2 followed, float deltaTime) = 0;

    // The nearest place for the picture's origin at which it covers the whole window.
    Vec2 CoveringWindow(Vec2 origin, Vec2 pictureSize) const;
    void MovePicture(Vec2 origin);
    // From there to the middle of the safe zone, or hidden inside of it.
    void PointToSafety(Rectangle& line, Vec2 followed) const;

    Ref<BattleMapConfig> config;
    Ref<Rectangle> mapTrans, dangerRootTrans, signalRootTrans, maskTrans;
    Ref<LineCircle> outerPoiCircle, innerPoiCircle;
    Ref<SignalMarkCollection> markCollection;
    Ref<BattleAirDropSignalWidget> airDropMarkPool;
    // The zone's own, which it moves in place.
    Shared<AreaCircle> poisonCircle, safeCircle, preCircle;

private:
    static constexpr float updateInterval = 0.1f;

    BattleMapConfig& GetConfig();
    void OnAreaCirclePoisonUpdate(Shared<AreaCircle> poison, Shared<AreaCircle> safe, Shared<AreaCircle> pre);
    void OnAreaCircleBombUpdate(Shared<AreaCircle> bomb);
    void SyncFromCircle(LineCircle& ring, const Shared<AreaCircle>& circle) const;

    Ref<Rectangle> bombTrans;
    bool isStartShrink = false;
    float updateTime = 0;
};

} // namespace varno
