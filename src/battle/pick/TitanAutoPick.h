#pragma once

// On the child "AutoPickCollider" of a titan's body: while its pilot is inside, it takes the repair kits and the points
// that it steps on. Every client has one for every titan, and only the commands of the one that moves it go out.

#include "core/events/Subscriptions.h"
#include "core/time/TimerMap.h"
#include "engine/object/Component.h"

namespace varno {

class JovAbstractEntityDataSheet;
class JovAbstractPlayer;

class TitanAutoPick final : public Component {
public:
    void Init(JovAbstractPlayer& titan, JovAbstractEntityDataSheet& sheet);
    void OnFrame() override;

private:
    static constexpr float radius = 1;
    static constexpr float checkInterval = 0.5f;
    static constexpr float PickLimitTime = 1;

    void OnDriveStateUpdate(int32_t player, int32_t titan, bool inside);
    void RefreshList();
    void TryPick(int32_t uid, int32_t rid);
    bool IsHpMax() const;

    Ref<JovAbstractPlayer> titanEntity;
    Ref<JovAbstractEntityDataSheet> dataSheet;
    int32_t titanUid = 0;
    int32_t playerUid = 0;
    bool isActive = false;
    bool needRefresh = false;
    float curTime = 0;
    Lent<TimerMap> pickUidTimerMap;
    Subscriptions subscriptions;
};

} // namespace varno
