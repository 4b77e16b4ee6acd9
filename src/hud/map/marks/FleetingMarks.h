#pragma once

// A widget whose marks are copies from the pool on its object, one for each id, and go back when their time is up.

#include "core/time/TimerMap.h"
#include "hud/map/BattleMapConfig.h"
#include "ui/UIComponent.h"

namespace varno {

class SimpleObjPool;

class FleetingMarks : public UIComponent, public IUpdatable {
public:
    void Initialize(const Ref<UIWindow>& window, const Ref<BattleMapConfig>& mapConfig);
    void UpdateFloat(float deltaTime) override;
    void Close() override;

protected:
    struct Mark {
        Ref<GameObject> object;
        Vec2 posScale{};
    };

    bool Init() override;
    // One that is shown already is used again, and its time begins anew.
    GameObject& Show(int32_t id, Vec2 posScale, float seconds);
    void Erase(int32_t id) { timerMap->ForceTimeOut(id); }

    Ref<BattleMapConfig> config;
    OrderedMap<int32_t, Mark> marks;

private:
    static constexpr int32_t Capacity = 5;

    void OnTimeUp(int32_t id);

    Ref<SimpleObjPool> pool;
    Lent<TimerMap> timerMap;
};

} // namespace varno
