#pragma once

// The numbers of an entity. They are kept as they are written: the server has done the clamping.

#include "core/Engine.h"
#include "engine/math/Math.h"

namespace varno {

class JovAbstractPlayer;

class JovAbstractEntityDataSheet : public Trackable {
public:
    virtual ~JovAbstractEntityDataSheet() = default;

    virtual void Initialize() = 0;
    virtual void Release() = 0;

    JovAbstractPlayer& master() const { return m_master; }

    int32_t Hp = 100;
    int32_t MaxHp = 100;
    int32_t Shield = 0;
    int32_t MaxShield = 0;
    int32_t Ep = 100;
    int32_t MaxEp = 100;
    int32_t RebornTimes = 0;
    float SpeedRate = 1;

    // Metres a second. A victim is somebody who is knocked down.
    virtual float baseWalkVelocity() = 0;
    virtual float baseRunVelocity() = 0;
    virtual float baseSprintVelocity() = 0;
    virtual float baseCrouchVelocity() = 0;
    virtual float baseGrovelVelocity() = 0;
    virtual float baseVictimVelocity() = 0;
    virtual void SetBaseRunVelocity(float velocity) = 0;

    // From the feet, in the posture of the moment.
    virtual Vec3 muzzleOffset() = 0;
    virtual Vec3 cameraOffset() = 0;
    virtual float characterHeight() = 0;

    // Outside the weapon. The second is a BulletType.
    virtual int32_t GetAmmoCount(int32_t slotIndex, int32_t bulletType) { return 0; }

protected:
    explicit JovAbstractEntityDataSheet(JovAbstractPlayer& masterEntity) : m_master(masterEntity) {}

    JovAbstractPlayer& m_master;
};

} // namespace varno
