#pragma once

// The numbers of a kind of projectile, from a row of its own or from those of a grenade. Its shots share them.

#include "core/Engine.h"
#include "data/Row.h"
#include "data/Tables.h"

#include <string>

namespace engine {
class GameObject;
}

namespace varno {

class JovGrenadeData;

enum EMissileLockMode : int32_t { E_LM_FREE, E_LM_LOCK_AND_TRACE };
enum E_GUIDANCE_MODE : int32_t { E_TAIL_CHASE, E_PRO_NAV };

class JovBaseBulletData {
public:
    JovBaseBulletData() = default;
    explicit JovBaseBulletData(const fbs::TFxFirearmBulletBehavior& row);
    explicit JovBaseBulletData(const JovGrenadeData& grenade);

    // Loads templates and sounds, once.
    void Precache();

    // ---- Its body

    float v0 = 0; // metres per second
    float drag = 0;
    float radius = 0; // of a kinetic shot; 0 is a thin ray
    float mass = 0;
    float angularDrag = 0;
    float bounciness = 0;
    float staticFriction = 0;
    float dynamicFriction = 0;
    bool punchThrough = false;
    bool applyGravity = true;

    // ---- Its end. What it costs those who are hit is the server's business.

    float explodeRadius = 0;
    float explodeInnerRadius = 0; // within it they count as hit directly
    bool friendlyDamage = false;
    bool explodeOnHit = true;

    // ---- Flows: on the new projectile, on its explosion, and on those whom it hits

    int32_t bulletAction = 0;
    int32_t bulletHitAction = 0;
    int32_t hitAction = 0;

    // ---- Of a missile

    float fuel = -1; // below 0 it never runs out
    float fuelConsumePerSec = 0;
    float force = 150;
    float navigationalConstant = 5;
    float maxRotation = 90; // degrees per second
    float navigationDelayTime = 0;
    EMissileLockMode lockMode = E_LM_FREE;
    // How steeply and how far it climbs at first: towards a target at full range, and one close by.
    float maxPitchAngle = 60, minPitchAngle = 45;
    float maxDistMod = 0.05f, minDistMod = 0.02f;
    E_GUIDANCE_MODE guidanceMode = E_TAIL_CHASE;
    bool advanceMode = false;

    // ---- What is seen and heard of it; the templates after Precache

    Shared<const GameObject> prefab, explodeEfx;
    int32_t explosionSound = 0;
    int32_t bounceSound = 0;

    // ---- Not needed at the moment: a thrower's heat is counted by the server, and a missile is given its target

    float delayShootTime = 0;
    int32_t damagePerSec = 0;
    int32_t overloadInc = 0;
    int32_t overloadDec = 0;
    int32_t maxOverload = 0;
    float recoverTime = 0;
    float detectRadius = 0;
    bool autoTargeting = false;

private:
    void Read(const fbs::BulletExplode& explode);
    void Read(const fbs::BulletThrower& thrower);
    void Read(const fbs::BulletMissile& missile);
    void Read(const fbs::BulletRes& res);

    std::string m_prefab, m_explodeEfx;
    bool m_isCached = false;
};

} // namespace varno
