#pragma once

// The safe zone and the bombs' area as circles, for the maps. The events hand out the circles themselves, and these
// stay the same for the whole battle: who keeps the poison's circle sees it shrink. Who comes late asks:
//
//     Listen(EventID::AreaCircle_Poison_Update, &BattleMap::OnAreaCirclePoisonUpdate); // poison, safe, pre-safe
//     EventManager::instance().BroadCast(EventID::AreaCircle_RequestUpdate);

#include "battle/zone/AreaShapeEx.h"
#include "core/events/Subscriptions.h"
#include "core/time/JovStopWatch.h"

namespace varno {

class DamageAreaSystem final : public Trackable {
public:
    void Init();
    // Once a frame.
    void Update();

private:
    void RefreshPoisonStep();
    void RefreshPoisonStepFromAreamEx(AreaShapeEx* shape);
    void RefreshPoisonStartFlag();
    void RefreshBombStep();
    void OnRecvSafeAreaSync();
    void OnAreaCircleRequestUpdate();

    // Where the edge will be, where it was when the stage began, and where it is.
    const Shared<AreaCircle> safeAreaCircle = MakeShared<AreaCircle>();
    const Shared<AreaCircle> preSafeAreaCircle = MakeShared<AreaCircle>();
    const Shared<AreaCircle> poisonAreaCircle = MakeShared<AreaCircle>();
    const Shared<AreaCircle> bombAreaCircle = MakeShared<AreaCircle>();

    AreaShapeEx step;
    JovStopWatch m_timer; // since the step's serverElapsedTime
    bool isStartShrink = false;
    Subscriptions subscriptions;
};

} // namespace varno
