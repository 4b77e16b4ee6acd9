/*
 * Turns what the thumb does with this weapon into events for the lock panel. Activation hands over
 * the weapon system, and the stick's press and the second button end in the same shoot event. A
 * release sends nothing, and the base's Shoot is not used.
 */
#include "view/input/modes/MissileLauncherInputModeNew.h"

#include "battle/BattleEvents.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "core/events/EventManager.h"
#include "view/input/JoystickContext.h"

namespace varno {

void MissileLauncherInputModeNew::Active() {
    EventManager::instance().BroadCast(EventID::BattleLockPanel_Active, weaponSystem);
    WeaponInputMode::Active();
}

void MissileLauncherInputModeNew::Freeze() {
    EventManager::instance().BroadCast(EventID::BattleLockPanel_Freeze);
    WeaponInputMode::Freeze();
}

// Freeze gets here through the base, so the panel hears Freeze first and Reset_Lock after it.
void MissileLauncherInputModeNew::Reset() { EventManager::instance().BroadCast(EventID::BattleLockPanel_Reset_Lock); }

void MissileLauncherInputModeNew::OnShootStateChange(const JoystickContext& context) {
    ExtraStateChange(context.state == EInputState::Down);
}

void MissileLauncherInputModeNew::ExtraStateChange(bool down) {
    if (down) EventManager::instance().BroadCast(EventID::BattleLockPanel_Shoot);
}

} // namespace varno
