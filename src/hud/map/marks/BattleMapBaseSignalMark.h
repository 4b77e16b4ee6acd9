#pragma once

// Something of one player's on a map or on the compass. It is made once, and from then on moved, shown and hidden.

#include "hud/map/marks/MarkSheet.h"
#include "ui/UIComponent.h"

#include <optional>

namespace varno {

class BattleMapBaseSignalMark : public UIComponent {
public:
    void Initialize(const Ref<UIWindow>& window, const MarkSheet& drawnOn);
    // The index is his place in the host's team, or -1.
    void Set(int32_t playerId, int32_t teamIndex);
    // It goes on hearing events in its pool, and none of them is meant for it now.
    void Forget();
    void SetScale(float scale) { Object().SetLocalScale({scale, scale, 1}); }

protected:
    virtual void OnIdUpdate() { SetActive(false); }

    bool IsOf(int32_t playerId) const { return id == playerId; }
    bool IsOfHost() const;

    // Shows it there, or hides it and says no when it is withdrawn.
    bool Draw(Vec2 landFraction);
    // Where it is, even outside of the window. Only on a map.
    void PlaceOnLand();
    // At the border of the mini-map while it lies beyond; on the compass, in its direction.
    void PlaceInSight();

    std::optional<int32_t> id;
    int32_t index = -1;
    MarkSheet sheet;
    Vec2 posScale{};
};

// One that goes by itself, so many seconds after it was drawn.
class TimedSignalMark : public BattleMapBaseSignalMark, public IUpdatable {
public:
    void UpdateFloat(float deltaTime) override;

protected:
    float timeLeft = 0;
};

} // namespace varno
