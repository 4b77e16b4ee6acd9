#pragma once

// How far a weapon with power levels is charged, which the crosshair shows.

namespace varno {

class JovWeaponData;

class ChargeClock {
public:
    // With none it is full at once.
    void SetWeapon(const JovWeaponData* data);
    // True once it is full.
    bool Advance(float deltaTime);
    void Reset();
    float FillAmount() const { return fillAmount; }

private:
    // Seconds.
    float curTime = 0, chargeTime = 0;
    float fillAmount = 0;
};

} // namespace varno
