#pragma once

// The marks of one kind, one for each player of a camp. They are copies from the pool on its object.

#include "game/utility/Teams.h"
#include "hud/map/marks/BattleMapBaseSignalMark.h"
#include "ui/widget/SimpleObjPool.h"

namespace varno {

class BattleMapBaseSignalWidget : public UIComponent {
public:
    // The call gives each new copy its mark.
    void Initialize(const Ref<UIWindow>& window, SimpleObjPool::InitCall onInit);
    // Of those to come too.
    void SetScale(float to);

protected:
    void InitPool(int32_t capacity);
    BattleMapBaseSignalMark& FetchMark(int32_t id);
    void ReleaseMark(int32_t id);

    OrderedMap<int32_t, Ref<BattleMapBaseSignalMark>> markMap;

private:
    SimpleObjPool::InitCall OnInit;
    Ref<SimpleObjPool> pool;
    float scale = 1;
};

class BattleMapPlayerSignalWidget final : public BattleMapBaseSignalWidget {
public:
    void Initialize(const Ref<UIWindow>& window, SimpleObjPool::InitCall onInit, ECampType camp);

private:
    bool Init() override;
    void RegisterListener() override;
    void OnSubstituteTrigger();
    void CatchUp();
    void AddPlayer(int32_t uid);

    ECampType campType = ECampType::Host;
};

} // namespace varno
