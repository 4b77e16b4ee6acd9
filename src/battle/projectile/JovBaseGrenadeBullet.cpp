/*
 * Gives a projectile a pooled object with a rigid body, leaves its movement to physics, and turns
 * the end of the flight into an explosion and a list of targets. Build prepares the body but holds
 * the launch back until the first OnTick. The flight ends when a sensor contact or the ray between
 * two recorded positions sets m_breakTick, or when the base class finds the lifetime used up.
 * Apply then settles m_hitPoint before it gathers targets around it. The object stays, hidden,
 * until Release hands it back.
 */
#include "battle/projectile/JovBaseGrenadeBullet.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/ShotRecords.h"
#include "battle/item/JovMaterialChange.h"
#include "battle/player/JovPlayerManager.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/object/EachBelow.h"
#include "engine/particles/TrailRenderer.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "game/utility/Fighters.h"
#include "game/utility/HitTargets.h"
#include "game/utility/Teams.h"
#include "protocol/Quantisers.h"
#include "view/effects/ParticleRemover.h"
#include "view/effects/PooledEffect.h"
#include "view/sound/SoundManagerEx.h"

#include <algorithm>

namespace varno {

uint32_t JovBaseGrenadeBullet::HitMask() {
    return LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit) | Layers::Mask({"Player"});
}

// ---- Getting ready

Shared<JovBulletPrototype> JovBaseGrenadeBullet::SpawnInternal() const {
    const Shared<JovBaseGrenadeBullet> bullet = Pooled<JovBaseGrenadeBullet>();
    // Spawn passes on the numbers and the timing itself, but knows nothing of this callback.
    bullet->customExplosionCb = customExplosionCb;
    return bullet;
}

void JovBaseGrenadeBullet::Build(const Launch& launch) {
    // Set before the template is looked at, since a projectile without one still explodes, and
    // does so where it was launched.
    m_hitPoint = launch.pos;
    if (!m_data->prefab) return;
    m_bulletView = &ObjectPool::Instantiate(*m_data->prefab, launch.pos, LookRotation(launch.dir));
    m_bulletView->SetLocalScale(Vec3(1));
    m_hitDetect = m_bulletView->GetOrAdd<JovCollisionHitDetection>();
    sensor.reset(SmartReferencePool::Fetch<Sensor>());
    sensor->bullet = this;
    m_hitDetect->AddSensor(*sensor);
    BuildBody(launch.powerLevelMod);
    ShowTrails(false);
    if (const auto look = m_bulletView->Get<JovMaterialChange>()) look->ChangeMaterial(JovMaterialChange::E_ONHAND);
    // Only kept here; LaunchOnce gives it to the body in the first flight step, after any start
    // delay. With v0 20 and a powerLevelMod of 0.5 it is 1.5 * 20 = 30 metres per second.
    launchVelocity = launch.dir * ((1 + launch.powerLevelMod) * m_data->v0);
}

void JovBaseGrenadeBullet::BuildBody(float powerLevelMod) {
    m_bulletBody = m_bulletView->GetOrAdd<RigidBody>();
    m_bulletBody->drag = m_data->drag * Clamp01(1 - powerLevelMod);
    m_bulletBody->angularDrag = m_data->angularDrag;
    if (m_data->mass > 0) m_bulletBody->mass = m_data->mass;
    // The object may have flown before, so what is left of its old movement is wiped before the
    // new launch.
    m_bulletBody->SetKinematic(false);
    m_bulletBody->SetVelocity(Vec3(0));
    m_bulletBody->SetAngularVelocity(Vec3(0));
    m_bulletBody->SetUseGravity(m_data->applyGravity);

    m_bulletCollider = m_bulletView->Get<Collider>();
    if (!m_bulletCollider) return;
    m_bulletView->SetLayer(Layers::Find("Bullet"));
    m_bulletCollider->bounciness = m_data->bounciness;
    m_bulletCollider->staticFriction = m_data->staticFriction;
    m_bulletCollider->dynamicFriction = m_data->dynamicFriction;
}

void JovBaseGrenadeBullet::ShowTrails(bool shown) const {
    EachBelow<TrailRenderer>(*m_bulletView, [shown](TrailRenderer& trail) {
        trail.SetEnabled(shown);
        trail.Clear();
    });
}

void JovBaseGrenadeBullet::SetBulletLayer(int32_t layer) {
    if (m_bulletView) m_bulletView->SetLayer(layer);
}

// That of a bot is fired on this device too, but must not spare the player.
void JovBaseGrenadeBullet::OnTracked() {
    const Ref<JovPlayerHandle> owner = JovPlayerManager::instance().GetPlayer(ownerUId);
    const bool isHosts = !remoteBullet && owner && JovUtility::IsHostPlayer(owner);
    if (sensor) sensor->layerMask = isHosts ? LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit) : HitMask();
    PassThroughOwner(true);
}

// It begins in his hand or his barrel, and would be knocked aside.
void JovBaseGrenadeBullet::PassThroughOwner(bool passes) const {
    if (!m_bulletCollider || !JovPlayerManager::HasInstance()) return;
    const Ref<JovPlayerHandle> owner = JovPlayerManager::instance().GetPlayer(ownerUId);
    const Ref<JovEntityWrapper> body = owner ? owner->entityWrapper() : nullptr;
    if (!body) return;
    // Ignoring holds between two colliders, so each part of the owner needs its own call. Release
    // undoes it before the pooled object serves another shot.
    EachBelow<Collider>(body->Object(), [&](Collider& part) { Physics::Ignore(*m_bulletCollider, part, passes); });
}

// ---- The flight

bool JovBaseGrenadeBullet::OnTick(float) {
    // Without a body there is nothing to fly, so such a projectile ends in its first step. A
    // contact sensed between two steps has already set m_breakTick and ends it here too.
    if (!m_bulletBody) m_breakTick = true;
    if (m_breakTick) return true;
    if (LaunchOnce()) ShowTrails(true);
    RecordPosition();
    m_breakTick = m_data->explodeOnHit && UpdateHitPoint();
    return m_breakTick;
}

bool JovBaseGrenadeBullet::LaunchOnce() {
    if (!launchVelocity) return false;
    m_bulletBody->AddImpulse(*launchVelocity * m_bulletBody->mass);
    launchVelocity.reset();
    return true;
}

void JovBaseGrenadeBullet::RecordPosition() {
    // After the first step only latestPosition is set. From the second on previousPosition holds
    // the place one step earlier, and UpdateHitPoint has a stretch to look along.
    previousPosition = std::exchange(latestPosition, m_bulletView->Position());
}

// True when it has passed through somebody, which one step is enough for.
bool JovBaseGrenadeBullet::UpdateHitPoint() {
    // A fast body can be in front of a player in one step and behind him in the next: at 50 metres
    // per second and 0.02 seconds a step it covers 1 metre. Only a player other than the owner
    // counts; if the ray meets a wall first, ending the flight is left to the sensor.
    constexpr float shortestWay = 0.001f;
    if (!m_bulletView) return false;
    m_hitPoint = m_bulletView->Position();
    m_hitNormal = Up;
    const Vec3 way = m_hitPoint - previousPosition.value_or(m_hitPoint);
    // Without an earlier position the way is zero, so this also guards the dereference of
    // previousPosition below.
    if (glm::length(way) <= shortestWay) return false;

    const std::optional<Hit> hit = Physics::CastRay(*previousPosition, way, glm::length(way), HitMask());
    const Ref<JovPlayerHandle> player = hit ? JovPlayerManager::instance().GetPlayer(hit->collider) : nullptr;
    if (!player || player->uid() == ownerUId) return false;
    m_hitPoint = hit->point;
    m_hitNormal = hit->normal;
    return true;
}

void JovBaseGrenadeBullet::OnCollidedEvent(Collider& col, bool isEnter) {
    if (!isEnter) return;
    if (!m_data->explodeOnHit) {
        if (m_data->bounceSound > 0 && !col.Trigger()) {
            SoundManagerEx::instance().PlaySoundEfx(m_data->bounceSound, GetPosition());
        }
        return;
    }
    const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(Ref<Collider>(&col));
    // Touching its owner does not end the flight. Once it has ended for another reason, he is
    // noted like anybody else.
    if (player && player->uid() == ownerUId && !m_breakTick) return;
    m_breakTick = true;
    if (!player) return;
    m_lastCollideUid = player->uid();
    m_lastCollideBodyPart = JovUtility::getBodyPart(col.Object().Tag());
}

Vec3 JovBaseGrenadeBullet::GetPosition() const { return m_bulletView ? m_bulletView->Position() : Vec3(0); }

Quat JovBaseGrenadeBullet::GetRotation() const { return m_bulletView ? m_bulletView->Rotation() : Quat(1, 0, 0, 0); }

// ---- Its end

void JovBaseGrenadeBullet::Apply() {
    // The order matters: the sphere is searched around the m_hitPoint that Explode settles, and
    // CollectTouched comes last to overwrite what the sphere noted about the player who was
    // touched.
    Explode();
    if (m_bulletView) CollectInSphere();
    CollectTouched();
    customExplosionCb(m_hitPoint);
}

void JovBaseGrenadeBullet::RemoteApply() {
    Explode();
    customExplosionCb(m_hitPoint);
}

void JovBaseGrenadeBullet::Explode() {
    // So much of its way before the surface, or half of the effect would be inside.
    constexpr float standOffSeconds = 0.01f;
    // Called for the point and the normal, not for its answer. If the last stretch met a player
    // the explosion sits on his surface, otherwise at the object's place with the normal pointing
    // up.
    UpdateHitPoint();
    m_breakTick = true;
    if (const Shared<const GameObject>& effect = m_data->explodeEfx) {
        const float speed = m_bulletBody ? glm::length(m_bulletBody->Velocity()) : 0;
        const Vec3 place = m_hitPoint + m_hitNormal * (speed * standOffSeconds);
        ObjectPool::Instantiate(*effect, place, effect->Rotation()).GetOrAdd<ParticleRemover>();
    }
    if (m_bulletView) {
        // Only hidden, because GetPosition is still asked for the place of the explosion before
        // Release.
        m_bulletView->SetActive(false);
        StopSensing();
        if (m_data->explosionSound > 0) SoundManagerEx::instance().PlaySoundEfx(m_data->explosionSound, m_hitPoint);
    }
    if (m_data->bulletHitAction > 0) PlayAction(m_data->bulletHitAction, E_CHN_BULLET_HIT, false);
}

// Each by the part of him that is nearest.
void JovBaseGrenadeBullet::CollectInSphere() {
    const JovPlayerManager& players = JovPlayerManager::instance();
    const Ref<JovPlayerHandle> shooter = players.GetPlayer(ownerUId);
    const auto team = shooter ? JovUtility::GetTeamMemberIdList(shooter->ownerUId()) : std::span<const int32_t>();
    const auto distanceOf = [this](const Ref<Collider>& part) {
        return glm::distance(part->Object().Position(), m_hitPoint);
    };
    static std::vector<Ref<Collider>> parts;
    Physics::FindInSphere(parts, m_hitPoint, m_data->explodeRadius, HitMask());
    // Sorted first because only the first part found of each player is taken: with a foot at 1
    // metre and the head at 2.5, the foot is listed and HitOn skips the head.
    std::ranges::sort(parts, {}, distanceOf);

    for (const Ref<Collider>& part : parts) {
        const Ref<JovPlayerHandle> player = players.GetPlayer(part);
        if (!player || !player->entityWrapper() || HitOn(player->uid())) continue;
        const bool isFriend = player->uid() == ownerUId || std::ranges::count(team, player->ownerUId()) > 0;
        if (isFriend && !m_data->friendlyDamage) continue;

        JovTargetContext& hit = AddHitOn(player->uid());
        const Vec3 offset = part->Object().Position() - player->entityWrapper()->footPosition();
        hit.hitOffset = compressed_32bit_delta_postion().VectorToI32(offset, 0);
        hit.hitPart = JovUtility::getBodyPart(part->Object().Tag());
        hit.directlyHit = distanceOf(part) <= m_data->explodeInnerRadius;
    }
}

void JovBaseGrenadeBullet::CollectTouched() {
    // 0 stands for nobody touched. Someone whom the sphere has already found keeps his entry and
    // its directlyHit, so he is not listed twice.
    if (m_lastCollideUid == 0) return;
    JovTargetContext* listed = HitOn(m_lastCollideUid);
    JovTargetContext& hit = listed ? *listed : AddHitOn(m_lastCollideUid);
    hit.hitOffset = 0;
    hit.hitPart = m_lastCollideBodyPart;
}

JovTargetContext* JovBaseGrenadeBullet::HitOn(int32_t uid) const {
    const auto found = std::ranges::find(m_targetList, uid, &JovTargetContext::targetUId);
    return found != m_targetList.end() ? found->get() : nullptr;
}

JovTargetContext& JovBaseGrenadeBullet::AddHitOn(int32_t uid) {
    JovTargetContext& hit = *m_targetList.emplace_back(SmartReferencePool::Fetch<JovTargetContext>());
    hit.targetUId = uid;
    return hit;
}

void JovBaseGrenadeBullet::StopSensing() {
    // Explode, Release and the destructor all come here; the first call drops the sensor and later
    // ones find none. It must leave the detector before it is reset, as it holds a bare pointer to
    // this projectile.
    if (m_hitDetect && sensor) m_hitDetect->RemoveSensor(*sensor);
    sensor.reset();
}

void JovBaseGrenadeBullet::Release() {
    // First, while the collider is still known. The base class comes last and empties the target
    // list, so the hits must have been collected by then.
    PassThroughOwner(false);
    StopSensing();
    if (m_bulletView) ReturnEffect(*m_bulletView);
    m_bulletView = nullptr;
    m_bulletBody = nullptr;
    m_hitDetect = nullptr;
    m_bulletCollider = nullptr;
    JovBulletPrototype::Release();
}

} // namespace varno
