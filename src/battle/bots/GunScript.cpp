/*
 * Times a bot's shots with one countdown, which Wait lowers and Pull must find at zero or below.
 * Pull then reloads, charges or fires, and sets the countdown again after charging or firing. A
 * full burst ends in Hesitate, which also restarts the count of shots.
 */
#include "battle/bots/GunScript.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/titan/weapon/JovTitanThrowerWeapon.h"
#include "core/values/Fraction.h"
#include "engine/time/Random.h"

namespace varno {

void GunScript::Hesitate(float seconds) {
    // A longer wait is kept: with 0.7 left, a call with 0.2 changes nothing.
    secondsToShot = std::max(secondsToShot, seconds);
    shotsOfBurst = 0;
}

void GunScript::Pull(ActorEntityWrapper& body, const Ref<GameObject>& target) {
    const JovAbstractWeaponSystem& weapons = body.master()->WeaponModule();
    const Ref<JovBaseCombatWeapon> weapon = weapons.GetCurrentWeapon();
    if (secondsToShot > 0 || !weapon) return;
    if (weapon->GetClip1() == 0 && !weapon->IsReloading()) weapons.Reload();
    if (!weapon->CanShoot()) return;
    const bool charges = weapon->IsChargableWeapon();
    if (charges && !weapon->IsWeaponCharging()) {
        constexpr float secondsOfATurn = 0.1f;
        const JovWeaponData& data = *weapon->WeaponData();
        weapon->WeaponCharge();
        // A full power of 100 gained 10 a turn means 10 * 0.1 = 1 second; a later call fires.
        secondsToShot = Fraction(data.MaxPowerLevel(), data.PowerIncPerTurn()) * secondsOfATurn;
        return;
    }

    Random& random = Random::Shared();
    const Vec3 aim = body.viewDir();
    const Vec2 error = random.InDisc() * inaccuracy;
    // The view is turned aside for this one shot and then put back, so errors do not add up.
    body.SetView(LookRotation(aim) * FromEuler(error.y, error.x, 0) * Forward);
    weapons.Shoot({.charge = charges ? 1.0f : 0.0f, .target = target});
    body.SetView(aim);

    // The trigger of a thrower is held, or it would only flicker.
    constexpr int32_t shotsOfAFlame = 20;
    const bool isHeld = dynamic_cast<const JovTitanThrowerWeapon*>(weapon.Get()) != nullptr;
    secondsToShot = isHeld ? weapon->GetFireDuration() : burstFireRate;
    // By default, three shots 0.15 seconds apart, then a pause of 1 to 2 seconds.
    if (++shotsOfBurst >= (isHeld ? shotsOfAFlame : shotsPerBurst))
        Hesitate(minPauseTime + random.Float() * randomPauseTimeAdd);
}

void GunScript::LetGo(ActorEntityWrapper& body) {
    if (const Ref<JovBaseCombatWeapon> weapon = body.master()->WeaponModule().GetCurrentWeapon())
        weapon->WeaponStopCharge();
}

} // namespace varno
