#pragma once

// Floats over a stronghold with its distance. While that is out of sight it waits at the border and points the way, and
// while the host stands in it, it slides to a place of its own.

#include "engine/ui/Rectangle.h"
#include "engine/ui/Text.h"
#include "hud/strongholds/BattleStrongholdCell.h"

namespace varno {

class StrongholdFloatCell final : public UIComponent, public IUpdatable {
public:
    enum class EWidget { Cell, DistText, DirObj, DirImage };

    void Set(int32_t uid, int32_t index, Vec2 enter);
    void UpdateFloat(float deltaTime) override;

    // At the border of such a side, 1 or -1, because its stronghold is out of sight there.
    bool WaitsAt(float side) const { return waits && posInRect.x * side > 0; }
    // Over its stronghold, but so near that border that it would be covered by one that waits there.
    bool IsInSightBeside(float side) const;
    float Height() const { return rectTrans->AnchoredPosition().y; }
    void SetHeight(float y) { rectTrans->SetAnchoredPosition({posInRect.x, y}); }

    // Where the way from the middle to that point leaves a rectangle of twice this size.
    static Vec2 OnBorder(Vec2 point, Vec2 half);

private:
    static constexpr float moveTime = 0.3f;

    bool Init() override;
    void RegisterListener() override;
    void OnBearing(int32_t uid, Vec3 position, Vec3 euler);
    // Answers whether it is in sight.
    bool FindPlace();
    void StartMove(bool entering);
    Vec3 Target() const { return {isEnter ? enterPos : posInRect, 0}; }

    Ref<BattleStrongholdCell> cell;
    Ref<Text> distText;
    Ref<GameObject> dirObj;
    Ref<Rectangle> rectTrans;
    Shared<StrongholdContext> context;

    Vec2 posInRect{0}, enterPos{0};
    StaticLerpVec3 posLerp;
    float curTime = 0;
    bool isStartMove = false;
    bool isEnter = false;
    bool waits = false;
};

} // namespace varno
