#include "battle/titan/weapon/JovTitanMissileLauncher.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/projectile/JovBulletSystem.h"
#include "data/Row.h"
#include "game/utility/HitTargets.h"

#include "titan_generated.h"

namespace varno {

Row<fbs::BulletMissile> JovTitanMissileLauncher::Missile() const {
    return mWeaponData->GetBulletBehaviour()->MissileModule();
}

void JovTitanMissileLauncher::Holster() {
    m_wpStatus = E_WP_ST_IDLE;
    m_fireTaskList.clear();
    JovTitanHotWeapon::Holster();
}

// ---- Putting a volley together

void JovTitanMissileLauncher::PrimaryAttack(const ShootArgs& args) {
    if (!mOwner || m_wpStatus != E_WP_ST_IDLE) return;
    FillVolley({.direction = ShootDirection(),
                .actionId = JovBulletSystem::getCyclingActionId(mOwner->entityUid),
                .target = args.target});
    m_wpStatus = E_WP_ST_LOCAL_FIRING;
}

void JovTitanMissileLauncher::ShootRemote(Vec3 dir, int32_t userParam) {
    if (m_wpStatus != E_WP_ST_IDLE && m_wpStatus != E_WP_ST_WAIT_INCOMING_REMOTE_BULLET) return;
    // Nothing would launch it.
    if (!mOwner || !IsInHands()) return;
    const Vec3 from = FirePoint();
    m_fireTaskList.push_back({.from = from,
                              .direction = dir,
                              .target = userParam ? JovUtility::GetNearestHitTrans(from, userParam) : nullptr});
    if (m_wpStatus == E_WP_ST_IDLE) m_launchTicks = 0;
    const bool isWhole = std::ssize(m_fireTaskList) >= mWeaponData->miBulletCount;
    m_wpStatus = isWhole ? E_WP_ST_REMOTE_FIRING : E_WP_ST_WAIT_INCOMING_REMOTE_BULLET;
}

void JovTitanMissileLauncher::FillVolley(Shot like) {
    const float radius = Missile()->LaunchRadius() * Missile()->LaunchRandomness();
    const int32_t count = mWeaponData->miBulletCount;
    for (auto i = static_cast<int32_t>(m_fireTaskList.size()); i < count; ++i) {
        const float angle = glm::radians(360.0f * static_cast<float>(i) / static_cast<float>(count));
        like.from = FirePoint() + LookRotation(like.direction) * Vec3(std::cos(angle), std::sin(angle), 0) * radius;
        m_fireTaskList.push_back(like);
    }
    m_launchTicks = 0;
}

// ---- Launching it

void JovTitanMissileLauncher::LateFrameTick(float deltaTime) {
    if (m_wpStatus != E_WP_ST_IDLE) InternalTick(deltaTime);
    JovTitanHotWeapon::LateFrameTick(deltaTime);
}

void JovTitanMissileLauncher::InternalTick(float deltaTime) {
    constexpr float c_incoming_remote_bullet_tolerant_time = 0.2f;
    m_launchTicks += deltaTime;
    if (m_wpStatus == E_WP_ST_WAIT_INCOMING_REMOTE_BULLET) {
        if (m_launchTicks < c_incoming_remote_bullet_tolerant_time) return;
        FillVolley(m_fireTaskList.back());
        m_wpStatus = E_WP_ST_REMOTE_FIRING;
        return;
    }
    if (m_launchTicks < Missile()->LaunchInterval()) return;
    m_launchTicks = 0;
    if (!m_fireTaskList.empty()) LaunchNext();
    if (!m_fireTaskList.empty()) return;
    m_wpStatus = E_WP_ST_IDLE;
    m_flNextPrimaryAttack = GameTime() + GetFireDuration();
}

void JovTitanMissileLauncher::LaunchNext() {
    const Shot missile = m_fireTaskList.front();
    m_fireTaskList.erase(m_fireTaskList.begin());
    ShowShot();
    if (missile.actionId) {
        const Ref<JovEntityWrapper> target = missile.target ? missile.target->GetAbove<JovEntityWrapper>() : nullptr;
        Report(missile, target ? target->MasterID() : 0);
    }
    PlayShootEffect();
    Launch(missile);
}

} // namespace varno
