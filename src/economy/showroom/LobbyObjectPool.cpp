/*
 * Lends out clones of a template by rid and takes them back for reuse. Handles are numbered by a
 * rising counter, and Clear lifts the lowest accepted number to that counter, so earlier handles
 * are refused on return.
 */
#include "economy/showroom/LobbyObjectPool.h"

#include "data/resource/ResourceManager.h"

#include <algorithm>

namespace varno {

Shared<LobbyObjectPool::GHandle> LobbyObjectPool::GetGameObject(int32_t rid, std::string_view path) {
    // A failed lookup leaves no entry, so the next call tries again. Once the rid has a template,
    // path is no longer read.
    if (!mPoolDictionary.contains(rid)) {
        const Shared<const GameObject> prefab = ResourceManager::instance().GetPrefab(path);
        if (!prefab) return nullptr;
        mPoolDictionary[rid].mPrefab = prefab;
    }

    PoolCtx& pool = mPoolDictionary[rid];
    // One that has rested here may have gone with the object that it hung under.
    std::erase_if(pool.mStack, [](const Shared<GHandle>& free) { return !free->obj || free->obj->Doomed(); });
    if (pool.mStack.empty()) return MakeShared<GHandle>(miGHandleCode++, rid, &pool.mPrefab->Clone());

    const Shared<GHandle> handle = pool.mStack.front();
    pool.mStack.pop_front();
    handle->obj->SetActive(true);
    return handle;
}

void LobbyObjectPool::ReleaseGameObject(Shared<GHandle>& handle) {
    const Shared<GHandle> given = std::exchange(handle, nullptr);
    if (!given || given->uid < firstCode || !given->obj) return;
    const auto pool = mPoolDictionary.find(given->rid);
    // A handle already resting here is not queued twice, or two callers could get the same object.
    if (pool == mPoolDictionary.end() || std::ranges::count(pool->second.mStack, given) > 0) return;
    pool->second.mStack.push_back(given);
    given->obj->SetActive(false);
}

void LobbyObjectPool::Clear() {
    mPoolDictionary.clear();
    firstCode = miGHandleCode;
}

} // namespace varno
