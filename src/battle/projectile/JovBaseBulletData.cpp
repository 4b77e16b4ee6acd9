/*
 * Brings firearm bullets and grenades into one form, so that users of the data need not know which
 * table it came from. The constructors copy numbers and the names of resources; Precache loads the
 * resources later and has to run before prefab and explodeEfx are used.
 */
#include "battle/projectile/JovBaseBulletData.h"

#include "battle/projectile/grenade/JovGrenadeData.h"
#include "data/resource/ResourceManager.h"
#include "view/sound/BattleSoundClipPreload.h"

#include "battle_generated.h"

namespace varno {

JovBaseBulletData::JovBaseBulletData(const fbs::TFxFirearmBulletBehavior& row)
    : v0(row.V0()), drag(row.Drag()), radius(row.Radius()), mass(row.Mass()), angularDrag(row.AngularDrag()),
      bounciness(row.Bounciness()), staticFriction(row.StaticFriction()), dynamicFriction(row.DynamicFriction()),
      punchThrough(row.PunchThrough() != 0), applyGravity(row.ApplyGravity() != 0) {
    // A module may be absent from a row, and its fields then keep the defaults of the class. The
    // modules write to different fields, so their order is free.
    if (row.ExplodeModule()) Read(*row.ExplodeModule());
    if (row.ThrowerModule()) Read(*row.ThrowerModule());
    if (row.MissileModule()) Read(*row.MissileModule());
    if (row.Res()) Read(*row.Res());
}

JovBaseBulletData::JovBaseBulletData(const JovGrenadeData& grenade) {
    const fbs::Grenade& row = *grenade.mRawData;
    // Grenades are given by an impulse, and speed is impulse divided by mass: 10 over a mass of
    // 0.5 gives 20. Without a mass the speed is 0, which avoids a division by zero.
    v0 = row.Mass() > 0 ? row.Impluse() / row.Mass() : 0;
    drag = row.Drag();
    mass = row.Mass();
    angularDrag = row.AngularDrag();
    bounciness = row.Bounciness();
    staticFriction = row.StaticFriction();
    dynamicFriction = row.DynamicFriction();
    explodeRadius = row.ExplodeRadius();
    explodeInnerRadius = row.InnerDamageRadius();
    // These two are fixed for grenades and not read from the row: one hurts its own side too, and
    // does not explode on hitting something.
    friendlyDamage = true;
    explodeOnHit = false;
    explosionSound = row.BoomSound();
    bounceSound = row.CollisionSound();
    m_prefab = TextOf(row.Prefab());
    m_explodeEfx = TextOf(row.ExplodeEfx());
}

void JovBaseBulletData::Read(const fbs::BulletExplode& explode) {
    explodeRadius = explode.ExplodeRadius();
    explodeInnerRadius = explode.ExplodeInnerRadius();
    friendlyDamage = explode.FriendlyDamage() != 0;
    explodeOnHit = explode.ExplodeOnHit() != 0;
}

// These values concern continuous fire and its overload, and are copied without conversion.
void JovBaseBulletData::Read(const fbs::BulletThrower& thrower) {
    delayShootTime = thrower.DelayShootTime();
    damagePerSec = thrower.DamagePerSec();
    overloadInc = thrower.OverloadInc();
    overloadDec = thrower.OverloadDec();
    maxOverload = thrower.MaxOverload();
    recoverTime = thrower.RecoverTime();
}

void JovBaseBulletData::Read(const fbs::BulletMissile& missile) {
    fuel = missile.Fuel();
    fuelConsumePerSec = missile.FuelConsumePerSec();
    detectRadius = missile.DetectRadius();
    force = missile.Force();
    navigationalConstant = missile.NavigationConstant();
    maxRotation = missile.MaxRotation();
    navigationDelayTime = missile.NavigationDelayTime();
    // The number is cast unchecked, as is the guidance mode below, so the table and the enums have
    // to agree.
    lockMode = static_cast<EMissileLockMode>(missile.Mode());
    autoTargeting = missile.SmartTargeting() != 0;
    maxPitchAngle = missile.MaxPitchAngle();
    minPitchAngle = missile.MinPitchAngle();
    maxDistMod = missile.MaxDistModifier();
    minDistMod = missile.MinDistModifier();
    guidanceMode = static_cast<E_GUIDANCE_MODE>(missile.GuidanceMode());
    // Only 1 turns this on, unlike autoTargeting, where any number but 0 does.
    advanceMode = missile.AdvanceMode() == 1;
}

void JovBaseBulletData::Read(const fbs::BulletRes& res) {
    // Just the names are stored here; the prefabs themselves are fetched in Precache.
    m_prefab = TextOf(res.Prefab());
    m_explodeEfx = TextOf(res.ExplodeEfx());
    explosionSound = res.ExplosionSound();
    bounceSound = res.BounceSound();
    bulletAction = res.BulletAction();
    bulletHitAction = res.BulletHitAction();
    hitAction = res.HitAction();
}

void JovBaseBulletData::Precache() {
    // The flag is set before anything is loaded, so a second call returns at once, even if a
    // resource was not found the first time.
    if (std::exchange(m_isCached, true)) return;
    prefab = ResourceManager::instance().GetPrefab(m_prefab);
    explodeEfx = ResourceManager::instance().GetPrefab(m_explodeEfx);
    for (const int32_t sound : {explosionSound, bounceSound}) {
        // The clip is not kept here; asking for it now is meant to have it ready when it is
        // played. A number of 0 or less stands for no sound.
        if (sound > 0) BattleSoundClipPreload::instance().GetAudioClip(sound);
    }
}

} // namespace varno
