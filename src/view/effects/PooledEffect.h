#pragma once

#include "core/pool/ObjectPool.h"

namespace varno {

// An effect that is over goes back to the pool. One that the pool has forgotten, as it does when a battle ends, is
// only hidden.
inline void ReturnEffect(GameObject& effect) {
    if (ObjectPool::SpawnedWithPool(effect))
        ObjectPool::Destroy(effect);
    else
        effect.SetActive(false);
}

} // namespace varno
