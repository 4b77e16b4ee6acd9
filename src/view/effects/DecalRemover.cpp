/*
 * Checks a decal again and again and asks the manager to take it back once its particle system has
 * nothing alive. A decal without a particle system goes at the first check that finds it active.
 */
#include "view/effects/DecalRemover.h"

#include "engine/particles/ParticleSystem.h"
#include "view/effects/DecalManager.h"

namespace varno {

DESCRIBE(DecalRemover, Component) {}

void DecalRemover::OnCreated() {
    m_Renderer = Object().Get<ParticleSystem>();
    CallEvery(0.3f, 0.5f, [this] { UpdateInternal(); });
}

void DecalRemover::OnShown() {
    if (!m_Renderer) return;
    // A copy from the pool may still hold particles of its last use.
    m_Renderer->Clear();
    m_Renderer->Play();
}

void DecalRemover::UpdateInternal() {
    if (Object().Active() && !(m_Renderer && m_Renderer->Alive())) RemoveDecal();
}

void DecalRemover::RemoveDecal() {
    if (DecalManager::HasInstance()) DecalManager::instance().Remove(index);
}

} // namespace varno
