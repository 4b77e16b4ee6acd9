/*
 * Stretches a line and two end effects from a fire point to the first thing a sphere cast meets,
 * or to the full range if it meets nothing. Play stores the source, direction and range and
 * switches the parts on; while they are on, OnFrame works out both ends afresh. The source is
 * followed, but the direction stays as given until the next Play.
 */
#include "view/effects/JovLaserEffector.h"

#include "core/objects/LayerMaskCache.h"
#include "core/objects/MonoExtension.h"
#include "engine/physics/Physics.h"

namespace varno {

DESCRIBE(JovLaserEffector, Component) {
    fields("m_laser", &JovLaserEffector::m_laser);
    fields("m_laserStart", &JovLaserEffector::m_laserStart);
    fields("m_laserEnd", &JovLaserEffector::m_laserEnd);
    fields("m_checkRadius", &JovLaserEffector::m_checkRadius);
}

void JovLaserEffector::Play(Ref<GameObject> firePoint, Vec3 direction, float range) {
    if (Doomed()) return;
    m_attachedTrans = firePoint;
    m_direction = direction;
    m_range = range;
    Activate(true);
    // Or it would be seen for a frame where it last was.
    Refresh();
}

void JovLaserEffector::Activate(bool on) {
    m_bActivated = on;
    if (m_laser) m_laser->SetEnabled(on);
    SetActiveSafely(m_laserStart, on);
    SetActiveSafely(m_laserEnd, on);
}

void JovLaserEffector::OnFrame() {
    if (m_bActivated) Refresh();
}

void JovLaserEffector::Refresh() {
    const Vec3 origin = m_attachedTrans ? m_attachedTrans->Position() : Object().Position();
    const std::optional<Hit> hit = Physics::CastSphere(origin, m_checkRadius, m_direction, m_range,
                                                       LayerMaskCache::GetLayerMask(ELayerMaskType::CameraHit));
    // The direction is not normalised here, so the range is a true distance only if its length is
    // 1.
    const Vec3 end = hit ? hit->point : origin + m_direction * m_range;
    if (m_laser) {
        m_laser->Object().SetPosition(origin);
        m_laser->Object().SetForward(end - origin);
        // These points lie in the line object's own space, so the position and forward set just
        // above must belong to the same origin and end.
        m_laser->points = {Vec3(0), Forward * glm::distance(origin, end)};
    }
    if (m_laserStart) m_laserStart->SetPosition(origin);
    if (m_laserEnd) m_laserEnd->SetPosition(end);
}

} // namespace varno
