#pragma once

// The buffs of the host and of his titan, one cell a rid. Their seconds run on while the bar is hidden.

#include "core/time/TimerMap.h"
#include "ui/UIComponent.h"

namespace varno {

class BattleBuffCell;
class ProxyModelUpdateEvent;
class SimpleObjPool;

class BattleBuffWidget final : public UIComponent, public IUpdatable {
public:
    void UpdateFloat(float deltaTime) override;
    void Close() override;

private:
    bool Init() override;
    void RegisterListener() override;
    void HandleEvent(const ProxyModelUpdateEvent& change);
    void CatchUp();
    BattleBuffCell& AddBuff(int32_t rid);
    void RemoveBuff(int32_t rid);
    void OnTimeUp(int32_t rid);

    Lent<TimerMap> timerMap;
    OrderedMap<int32_t, Ref<BattleBuffCell>> cellMap;
    Ref<SimpleObjPool> pool;
};

} // namespace varno
