#pragma once

// Bullet holes and other marks, and how many there may be.
//
//     DecalManager::Add(*hole, hit.point + hit.normal * 0.02f, LookRotation(hit.normal), &hit.collider->Object());

#include "core/MonoSingleton.h"

namespace varno {

class DecalRemover;

class DecalManager final : public MonoSingleton<DecalManager> {
public:
    // One more than this may be there.
    int32_t m_MaxDecals = 100;

    // A copy from the pool; none when there are too many, or the parent is hidden.
    static Ref<GameObject> Add(const GameObject& original, Vec3 position, Quat rotation, GameObject* parent = nullptr);
    // Gives the decal of this key back, if there is one.
    void Remove(int32_t num);

private:
    void Init() override { m_ActiveDecals.reserve(static_cast<size_t>(m_MaxDecals) + 1); }

    static inline int32_t miGlobalCount = 0;
    std::vector<Ref<DecalRemover>> m_ActiveDecals;
};

} // namespace varno
