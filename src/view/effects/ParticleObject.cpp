/*
 * Readies the trails and particle systems below an object each time it is shown and, given a
 * radius above 0, lets a visibility group pause and resume the particles. OnLateFrame keeps the
 * group's sphere on the moving object, and the group's change notice arrives in OnStateChanged.
 */
#include "view/effects/ParticleObject.h"

#include "engine/particles/ParticleSystem.h"
#include "engine/particles/TrailRenderer.h"

#include <algorithm>

namespace varno {

DESCRIBE(ParticleObject, Component) {
    fields("mCullingRadius", &ParticleObject::mCullingRadius);
    fields("mCullingCenter", &ParticleObject::mCullingCenter);
    fields("mCullingMode", &ParticleObject::mCullingMode);
}

void ParticleObject::OnCreated() {
    m_PS = Object().GetAllBelow<ParticleSystem>();
    m_Renderer = Object().GetAllBelow<TrailRenderer>();
    if (!Culls()) return;
    mCullingGroup.changed.Add(this, &ParticleObject::OnStateChanged);
    for (const Ref<ParticleSystem>& system : m_PS) {
        // Otherwise a culled system could start by itself before the group has reported it
        // visible.
        system->playOnAwake = false;
        system->Pause();
    }
}

void ParticleObject::ActiveCullingGroup() {
    for (const Ref<TrailRenderer>& trail : m_Renderer) trail->Clear();
    for (const Ref<ParticleSystem>& system : m_PS) {
        // Under CullCompletely the systems are only emptied here; with culling on, OnStateChanged
        // starts them once they are seen.
        mCullingMode == CullingMode::CullCompletely ? system->Clear() : system->Play();
    }
    if (!Culls()) return;
    mCullingGroup.SetEnabled(true);
    UpdateCullingGroup();
}

void ParticleObject::UpdateCullingGroup() {
    if (!mCullingGroup.Enabled()) return;
    // A fire may burn before the battle's camera is there, and outlive it.
    mCullingGroup.camera = Camera::Main();
    const Vec3 scale = Object().LocalScale();
    // The centre's x goes forward and its y up. The largest of the three scales counts, so the
    // sphere still covers a stretched object: a radius of 3 at a scale of 1, 2, 1 becomes 6.
    mCullingGroup.SetSphere(Object().Position() + Object().DirectionToWorld({0, mCullingCenter.y, mCullingCenter.x}),
                            std::abs(mCullingRadius * std::max({scale.x, scale.y, scale.z})));
}

void ParticleObject::OnStateChanged(bool visible) {
    if (mCullingMode != CullingMode::CullCompletely) return;
    for (const Ref<ParticleSystem>& system : m_PS) visible ? system->Play() : system->Pause();
}

} // namespace varno
