/*
 * Hands out pooled decals up to a limit and takes them back by key. Add first drops the entries
 * whose decal is gone or hidden, so that only living ones count against the limit, and then gives
 * the new decal's remover the key that Remove looks for.
 */
#include "view/effects/DecalManager.h"

#include "view/effects/DecalRemover.h"
#include "view/effects/PooledEffect.h"

#include <algorithm>

namespace varno {

DESCRIBE(DecalManager, Component) { fields("m_MaxDecals", &DecalManager::m_MaxDecals); }

Ref<GameObject> DecalManager::Add(const GameObject& original, Vec3 position, Quat rotation, GameObject* parent) {
    if (parent && (!parent->ActiveInTree() || parent->Doomed())) return {};
    DecalManager& manager = instance();
    // Destroyed with what they hung under, or given back by somebody else.
    std::erase_if(manager.m_ActiveDecals,
                  [](const Ref<DecalRemover>& each) { return !each || each->Doomed() || !each->Object().Active(); });
    if (std::ssize(manager.m_ActiveDecals) > manager.m_MaxDecals) return {};

    GameObject& decal = ObjectPool::Instantiate(original, position, rotation, parent);
    const Ref<DecalRemover> remover = decal.GetOrAdd<DecalRemover>();
    // Numbered anew for each use, so a key from an earlier use of the same pooled copy no longer
    // matches it.
    remover->index = miGlobalCount++;
    manager.m_ActiveDecals.push_back(remover);
    return &decal;
}

void DecalManager::Remove(int32_t num) {
    const auto found =
        std::ranges::find_if(m_ActiveDecals, [&](const Ref<DecalRemover>& each) { return each && each->index == num; });
    if (found == m_ActiveDecals.end()) return;
    GameObject& decal = (*found)->Object();
    // The object was fetched beforehand, because erasing makes the iterator invalid.
    m_ActiveDecals.erase(found);
    ReturnEffect(decal);
}

} // namespace varno
