/*
 * Casts a shot as a ray at the moment it is fired and keeps the people and vehicles it met until
 * they are read. UpdateTargets fills m_targets, after moving an unread list of an earlier shot
 * into the queue m_targetsSet. targets then hands the lists out oldest first, one for each call.
 * Lists are swapped, not copied, so their memory is used again.
 */
#include "battle/player/JovSimpleTargeting.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/ShotRecords.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/Physics.h"
#include "game/utility/HitTargets.h"
#include "game/utility/Teams.h"
#include "view/camera/CameraSystem.h"
#include "view/camera/CameraUtility.h"

#include <algorithm>

namespace varno {

JovSimpleTargeting::JovSimpleTargeting(JovAbstractPlayer& masterEntity)
    : JovAbstractEntityTargeting(masterEntity),
      filterTeamIndex(JovUtility::GetPlayerTeamIndex(masterEntity.entityUid)) {}

void JovSimpleTargeting::UpdateTargets() {
    const Ref<JovEntityWrapper>& body = m_master.playerController();
    if (!body || !body->cameraAttachRoot || !m_master.entityHandler()) return;
    const auto ray = CameraUtility::GetRay(body->cameraAttachRoot, CameraSystem::instance().CameraTrans()->Rotation(),
                                           m_master.entityHandler()->CameraStateType());
    Cast(ray.origin, ray.direction, CameraUtility::GetCameraRaycastDistance(&m_master));
}

void JovSimpleTargeting::Cast(Vec3 origin, Vec3 direction, float distance) {
    static const uint32_t people = Layers::Mask({"RemoteCollider", "Player"});
    static const uint32_t armour = Layers::Mask({"Vehicle"});
    if (!m_targets.empty()) {
        // The slot at waiting is empty, so the swap leaves m_targets empty for the new shot. A
        // shot that hit nobody takes no slot.
        if (waiting == std::ssize(m_targetsSet)) m_targetsSet.emplace_back();
        m_targets.swap(m_targetsSet.begin()[waiting++]);
    }

    const uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit) | people;
    static std::vector<Hit> hits; // keeps its room
    Physics::CastRayAll(hits, origin, direction, distance, layers);
    for (const Hit& hit : hits) {
        const uint32_t layer = 1u << hit.collider->Object().Layer();
        if (layer & (people | armour)) {
            JovUtility::CollectTarget(m_targets, hit.collider, {&m_master.entityUid, 1}, filterTeamIndex);
        }
        // A vehicle was collected above, yet it ends the shot as a wall does. This needs the hits
        // in order from near to far.
        if (!(layer & people)) break;
    }
    hits.clear();
}

void JovSimpleTargeting::targets(TargetList& into) {
    into.clear();
    if (waiting == 0) return into.swap(m_targets);
    into.swap(m_targetsSet.front());
    // The slot just taken is empty, since into was cleared before the swap, and goes behind those
    // that still wait. With A, B and C waiting, B, C and an empty slot remain, and waiting falls
    // from 3 to 2.
    std::rotate(m_targetsSet.begin(), m_targetsSet.begin() + 1, m_targetsSet.begin() + waiting--);
}

void JovSimpleTargeting::Clear() {
    m_targets.clear();
    m_targetsSet.clear();
    waiting = 0;
}

} // namespace varno
