#pragma once

// Turns what happens to the player at this device into the flags that the controls of the battle screen go by. The
// battle's state owns it, from entering to leaving.

#include "battle/player/EHideFlagType.h"
#include "core/events/Subscriptions.h"

namespace varno {

class HostEventListener final : public Trackable {
public:
    // Who carries this skill can aim over the shoulder with any firearm.
    static constexpr int32_t AimSkillId = 30005;

    void Init();
    void UnInit() { subscriptions.Clear(); }

private:
    void OnBattleStart();
    void BroadCastHostPlayerState();
    void ListenToWeapons();
    static void BroadCastHostWeaponState();
    static void BroadCastTitanWeaponState();
    static void BroadCastSkillMode();
    static void BroadCastFightMode();
    static void BroadCastCanParachute();

    Subscriptions subscriptions;
    EHideFlagType preHideFlag = EHideFlagType::Count; // the one posture that is raised
};

} // namespace varno
