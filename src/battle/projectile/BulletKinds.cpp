/*
 * Makes a new prototype for a class number. The order of the enum's names gives the numbers, so a
 * new kind belongs at its end.
 */
#include "battle/projectile/BulletKinds.h"

#include "battle/projectile/JovBaseKineticBullet.h"
#include "battle/projectile/JovBaseMissileBullet.h"

namespace varno::JovUtility {

Shared<JovBulletPrototype> CreateBulletBehClass(int32_t classID) {
    enum BehClass { Kinetic, Thrown, Missile };
    if (classID == Kinetic) return MakeShared<JovBaseKineticBullet>();
    if (classID == Thrown) return MakeShared<JovBaseGrenadeBullet>();
    if (classID == Missile) return MakeShared<JovBaseMissileBullet>();
    return {};
}

} // namespace varno::JovUtility
