#pragma once

// A change of weapons: the old one goes on the back, then the new one comes into the hands, each when the animation has
// come to it. For a figure that nobody sees and that therefore has no animation, each also ends after a while.

#include "battle/handler/JovEntityState.h"

namespace varno {

class JovBaseCombatWeapon;

class JovEquipState final : public JovEntityState {
public:
    JovEquipState() : JovEntityState({.track = Arms, .autoStart = false, .separatePause = true}) {}
    void Init() override;

private:
    void OnActorWeaponChanged();
    void OnStartState() override;
    void OnResumeState() override { OnStartState(); }
    void OnStopState() override { Refresh(); }
    void Refresh() const;
};

class JovUnequipState final : public JovEntityState {
public:
    JovUnequipState() : JovEntityState({.track = Arms, .autoStart = false, .separatePause = true}) {}
    void Init() override;

private:
    bool CanStopState() const override;
    void OnActorWeaponChanged();
    void OnStartState() override;
    void OnStopState() override { Refresh(); }
    void Refresh();

    Ref<JovBaseCombatWeapon> cachedWeapon;
};

} // namespace varno
