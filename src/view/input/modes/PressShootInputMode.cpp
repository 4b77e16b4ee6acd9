/*
 * Shoots while pressed, and lets automatic fire look for a target in the same frame. For a weapon
 * that waits, progress climbs while an enemy is in the line of fire and sinks when he is gone:
 * above 1 it shoots, below 0 it resets. The crosshair gets an event with the speed when the
 * direction or the scope changes, not in each frame.
 */
#include "view/input/modes/PressShootInputMode.h"

#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"

namespace varno {

// Without weapon data the wait and the speeds stay as they were. The decrease is stored negated,
// so a value of 2 becomes -2 and LoseTarget can simply add it.
void PressShootInputMode::UpdateWeaponSystem() {
    isScope = false;
    const Ref<JovBaseCombatWeapon> weapon = CurrentWeapon();
    const JovWeaponData* data = weapon ? weapon->WeaponData() : nullptr;
    if (!data) return;
    needFoolAutoShoot = data->miIsWaitAutoShoot != 0;
    incSpeed = data->mfWaitAutoshootIncSpeed;
    incSpeedScope = data->mfWaitAutoshootIncSpeedScope;
    decSpeed = -data->mfWaitAutoshootDecSpeed;
}

void PressShootInputMode::Update(float deltaTime) {
    // Or every shot of a burst would come a frame after the weapon was ready for it.
    AskWeapon();
    if (isPressed) Shoot();
    if (autoShoot) UpdateAutoShoot(deltaTime);
    PressStateInputMode::Update(deltaTime);
}

void PressShootInputMode::UpdateAutoShoot(float deltaTime) {
    if (!CurrentWeaponCanShoot() || !CheckAutoShoot()) {
        LoseTarget(deltaTime);
    } else if (needFoolAutoShoot) {
        WaitOnTarget(deltaTime);
    } else {
        Shoot();
    }
}

void PressShootInputMode::WaitOnTarget(float deltaTime) {
    const bool scopeChanged = std::exchange(isScope, IsScope()) != IsScope();
    const float speed = isScope ? incSpeedScope : incSpeed;
    // At a speed of 0.5 the wait takes two seconds, at 1 it takes one.
    progress += speed * deltaTime;
    if (std::exchange(curState, EFoolAutoShootState::Inc) != EFoolAutoShootState::Inc || scopeChanged) {
        EventManager::instance().BroadCast(EventID::Battle_Crosshair_AutoShoot_Inc, speed);
    }
    // Fired or refused, the shot ends in EndShoot, which sets progress back to 0 and starts the
    // wait over.
    if (progress > 1) Shoot();
}

void PressShootInputMode::LoseTarget(float deltaTime) {
    // With no wait begun there is nothing to sink, and progress would otherwise drop below 0 and
    // send a reset in every idle frame.
    if (curState == EFoolAutoShootState::None) return;
    progress += decSpeed * deltaTime;
    if (std::exchange(curState, EFoolAutoShootState::Dec) != EFoolAutoShootState::Dec) {
        EventManager::instance().BroadCast(EventID::Battle_Crosshair_AutoShoot_Dec, decSpeed);
    }
    if (progress < 0) ResetFoolAutoShoot();
}

void PressShootInputMode::ResetFoolAutoShoot() {
    progress = 0;
    curState = EFoolAutoShootState::None;
    EventManager::instance().BroadCast(EventID::Battle_Crosshair_AutoShoot_Reset);
}

void PressShootInputMode::Reset() {
    ResetFoolAutoShoot();
    PressStateInputMode::Reset();
}

} // namespace varno
