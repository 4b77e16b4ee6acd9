/*
 * Decides a shot's targets with a cast from the muzzle in the first flight step, then lets the
 * inherited flight go on for show. CastHits walks the hits from near to far and fills
 * m_targetList, which is collected only once the projectile is over. A remote shot skips the cast
 * and just flies.
 */
#include "battle/projectile/JovBaseKineticBullet.h"

#include "battle/player/JovPlayerManager.h"
#include "engine/object/GameObject.h"
#include "game/utility/HitTargets.h"

#include <algorithm>

namespace varno {

void JovBaseKineticBullet::Build(const Launch& launch) {
    JovBaseGrenadeBullet::Build(launch);
    m_origin = launch.pos;
    m_dir = launch.dir;
    m_range = (1 + launch.powerLevelMod) * launch.range;
}

bool JovBaseKineticBullet::OnTick(float deltaTime) {
    if (!remoteBullet && !std::exchange(m_isApplied, true)) CastHits();
    return JovBaseGrenadeBullet::OnTick(deltaTime);
}

void JovBaseKineticBullet::CastHits() {
    for (const Hit& hit : HitsOnTheWay()) {
        const Ref<JovPlayerHandle> player = JovPlayerManager::instance().GetPlayer(hit.collider);
        if (player && player->uid() == ownerUId) continue;

        const int32_t layer = hit.collider->Object().Layer();
        const bool isHosts = layer == Layers::Find("Player");
        if (isHosts && !player) continue;
        const bool isSolid = isHosts || layer == Layers::Find("Vehicle");
        if (isSolid || layer == Layers::Find("RemoteCollider")) {
            JovUtility::CollectTarget(m_targetList, hit.collider, {}, -1);
            if (isSolid) return;
        } else if (IsBlockedAt(hit.point)) {
            return;
        }
        // Reached after a RemoteCollider or a surface that was only grazed. Even with punchThrough
        // the shot does not get past the Player or Vehicle layer, nor past a surface that blocks
        // it.
        if (!m_data->punchThrough) return;
    }
}

// Nearest first.
const std::vector<Hit>& JovBaseKineticBullet::HitsOnTheWay() const {
    static std::vector<Hit> hits, ofTheCore;
    if (m_data->radius <= 0) {
        Physics::CastRayAll(hits, m_origin, m_dir, m_range, HitMask());
        return hits;
    }
    Physics::CastSphereAll(hits, m_origin, m_data->radius, m_dir, m_range, HitMask());
    // A thick one passes through what it touches from the start: an enemy at arm's length, the wall before the barrel.
    Physics::CastRayAll(ofTheCore, m_origin, m_dir, m_range, HitMask());
    for (Hit& hit : ofTheCore) {
        if (std::ranges::count(hits, hit.collider, &Hit::collider)) continue;
        // The sphere's distance is that of its centre, the ray's that of the surface. A wall at
        // 0.3 metres with radius 0.5 becomes -0.2 and so sorts before what lies ahead.
        hit.distance -= m_data->radius;
        hits.insert(std::ranges::upper_bound(hits, hit.distance, {}, &Hit::distance), hit);
    }
    return hits;
}

// A thick one gets past what it only grazes.
bool JovBaseKineticBullet::IsBlockedAt(Vec3 point) const {
    // With radius 0.5 the limit is 0.45: a surface 0.4 metres off the axis blocks, one at 0.48 is
    // grazed.
    constexpr float core = 0.9f;
    return m_data->radius <= 0 || glm::length(ProjectOnPlane(point - m_origin, m_dir)) < core * m_data->radius;
}

} // namespace varno
