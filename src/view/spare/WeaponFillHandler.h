#pragma once

// Charges a weapon for whoever is no input mode.
//
//     fill.SetWeapon(lance);
//     fill.StartReady();           // then UpdateLogic in every frame
//     fill.End();                  // OnEnd fires it, with FillAmount()

#include "view/input/modes/ChargeClock.h"

#include "core/Engine.h"

namespace varno {

class JovBaseHotWeapon;

class WeaponFillHandler {
public:
    Delegate<> OnStart;
    // Only if the charge had begun.
    Delegate<> OnEnd;

    void SetWeapon(JovBaseHotWeapon& hotWeapon);
    // An empty weapon is reloaded instead.
    void StartReady();
    void UpdateLogic(float deltaTime);
    void End();
    void Reset();

    bool NeedFill() const { return needFill; }
    bool CanShoot() const { return true; }
    bool IsWorking() const { return state != EState::None; }
    bool IsReady() const { return state == EState::Ready; }
    float FillAmount() const { return clock.FillAmount(); }

private:
    enum class EState { None, NotReady, WaitCharge, Charge, Ready };

    Ref<JovBaseHotWeapon> weapon;
    bool needFill = false;
    EState state = EState::None;
    ChargeClock clock;
};

} // namespace varno
