#pragma once

// Turns what happens to the player at this device into the flags that the controls of the battle screen go by. The
// battle's state owns it, from entering to leaving.

#include "battle/player/EHideFlagType.h"
#include "core/events/Subscriptions.h"

namespace varno {

class HostEventListener final : public Trackable {
public:
    void Init();
    void UnInit() { subscriptions.Clear(); }

private:
    void OnBattleStart();
    void BroadCastHostPlayerState();
    static void BroadCastFightMode();
    static void BroadCastCanParachute();

    Subscriptions subscriptions;
    EHideFlagType preHideFlag = EHideFlagType::Count; // the one posture that is raised
};

} // namespace varno
