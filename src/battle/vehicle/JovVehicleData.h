/*
 * Answers the data sheet's questions for something that drives: running is the one speed it
 * stores, and the other gaits, the camera offset and the height are zero. The muzzle offset is
 * zero too until Initialize has run.
 */
#pragma once

// The numbers of a vehicle or titan, which has one speed and no postures.

#include "battle/entity/JovAbstractEntityDataSheet.h"

namespace varno {

class JovVehicleData final : public JovAbstractEntityDataSheet {
public:
    explicit JovVehicleData(JovAbstractPlayer& masterEntity) : JovAbstractEntityDataSheet(masterEntity) {}

    void Initialize() override;
    void Release() override {}

    // What was set comes back multiplied: 8 at a rate of 1.5 reads as 12, so writing a read value
    // back applies the rate twice.
    float baseRunVelocity() override { return m_movementSpeed * SpeedRate; }
    void SetBaseRunVelocity(float velocity) override { m_movementSpeed = velocity; }
    float baseWalkVelocity() override { return 0; }
    float baseSprintVelocity() override { return 0; }
    float baseCrouchVelocity() override { return 0; }
    float baseGrovelVelocity() override { return 0; }
    float baseVictimVelocity() override { return 0; }

    Vec3 muzzleOffset() override { return m_muzzleOffset; }
    Vec3 cameraOffset() override { return Vec3(0); }
    float characterHeight() override { return 0; }

    int32_t GetAmmoCount(int32_t slotIndex, int32_t bulletType) override;

private:
    float m_movementSpeed = 0;
    Vec3 m_muzzleOffset{0};
};

} // namespace varno
