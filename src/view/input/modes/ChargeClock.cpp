#include "view/input/modes/ChargeClock.h"

#include "battle/item/data/JovWeaponData.h"
#include "core/values/Fraction.h"
#include "view/crosshair/JovCrosshairCtrl.h"

namespace varno {

void ChargeClock::SetWeapon(const JovWeaponData* data) {
    constexpr float IntervalTime = 0.1f;
    chargeTime = data ? Fraction(data->MaxPowerLevel(), data->PowerIncPerTurn()) * IntervalTime : 0;
}

bool ChargeClock::Advance(float deltaTime) {
    // The ends of the crosshair's bow are hidden.
    constexpr float FillDefect = 0.1f;
    curTime += deltaTime;
    fillAmount = curTime < chargeTime ? curTime / chargeTime : 1;
    JovCrosshairCtrl::instance().SetFill(Lerp(FillDefect, 1 - FillDefect, fillAmount));
    return curTime > chargeTime;
}

void ChargeClock::Reset() {
    fillAmount = curTime = 0;
    JovCrosshairCtrl::instance().SetFill(0);
}

} // namespace varno
