#include "battle/player/JovSimpleTargeting.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/Physics.h"
#include "game/JovUtility.h"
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
    if (!m_targets.empty()) m_targetsSet.push_back(std::exchange(m_targets, {}));

    const uint32_t layers = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit) | people;
    std::vector<Hit> hits = Physics::CastRayAll(origin, direction, distance, layers);
    std::ranges::sort(hits, {}, &Hit::distance);
    for (const Hit& hit : hits) {
        const uint32_t layer = 1u << hit.collider->Object().Layer();
        if (layer & (people | armour)) {
            JovUtility::CollectTarget(m_targets, hit.collider, {&m_master.entityUid, 1}, filterTeamIndex);
        }
        if (!(layer & people)) break;
    }
}

TargetList JovSimpleTargeting::targets() {
    if (m_targetsSet.empty()) return std::exchange(m_targets, {});
    TargetList oldest = std::move(m_targetsSet.front());
    m_targetsSet.erase(m_targetsSet.begin());
    return oldest;
}

void JovSimpleTargeting::Clear() {
    m_targets.clear();
    m_targetsSet.clear();
}

} // namespace varno
