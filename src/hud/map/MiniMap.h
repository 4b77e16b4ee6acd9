#pragma once

// The map in the corner: it scrolls under whom the camera follows, and shows what he hears and how far safety is.

#include "hud/map/BattleMap.h"

namespace varno {

class BattleMapAttackWarnWidget;
class BattleSafetyInfoWidget;
struct JoystickContext;

class MiniMap final : public BattleMap {
public:
    // An alarm that is let go farther out than so many radii of its stick is taken back.
    static constexpr float CancelRate = 1.5f;
    enum class EWidget {
        SafetyInfoRoot = static_cast<int>(BattleMap::EWidget::Count),
        LineTransform,
        SoundRoot,
        WarnTriangle,
        WarnPool
    };

private:
    bool Init() override;
    void RegisterListener() override;
    EMapType MapType() const override { return EMapType::MiniMap; }
    void OnAreaCirclePoisonStartFlagUpdate(bool startFlag, float time) override;
    void OnAreaCirclePoisonInit() override;
    void UpdateMap(Vec2 followed, float deltaTime) override;

    void Scroll(Vec2 followed);
    void TellDistances(Vec2 followed);
    void OnAlarmDragUpdate(JoystickContext* stick);
    void OnAlarmStateChanged(JoystickContext* stick);

    Ref<BattleSafetyInfoWidget> safeWidget;
    Ref<BattleMapAttackWarnWidget> attackWarnWidget;
    Ref<Rectangle> lineTrans;
    Ref<GameObject> warnTrans;
    // What stands around his marker, which leaves the middle near the edge of the land.
    std::vector<Ref<Rectangle>> atMarker;
    Vec2 preMapPos{}, preMarkerPos{};
};

} // namespace varno
