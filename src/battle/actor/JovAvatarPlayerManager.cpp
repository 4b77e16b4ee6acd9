/*
 * Holds the templates of each rid and the objects that wait to be worn again. PopFromPool hands
 * out a waiting object or clones the template for the gender, and PushIntoPool files a hidden one
 * under the same key. A rid has to be added before it can be worn, since nothing is created for an
 * unknown one.
 */
#include "battle/actor/JovAvatarPlayerManager.h"

#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "engine/object/GameObject.h"

namespace varno {

void JovAvatarPlayerManager::AddToRidMap(int32_t rid, Art art) {
    if (!mAvatarRidMap.Add(rid, std::move(art))) Log::Error("Already Have Avatar Rid: {}", rid);
}

bool JovAvatarPlayerManager::GetRetain(int32_t rid) const {
    const Art* art = mAvatarRidMap.Find(rid);
    // An unknown rid counts as retaining, so ShowAround leaves the covered object alone for it.
    return !art || art->retain;
}

Ref<GameObject> JovAvatarPlayerManager::PopFromPool(int32_t rid, bool bMale) {
    // The last digit of the key is the gender: rid 305 waits under 3051 for a male and 3052 for a
    // female figure.
    std::vector<Ref<GameObject>>* waiting = mAvatarPool.Find(Rid2GenderId(rid, bMale));
    // They end with the scene in which they were taken off.
    if (waiting) std::erase(*waiting, nullptr);
    if (!waiting || waiting->empty()) return CreateAvatarItem(rid, bMale);
    const Ref<GameObject> object = waiting->back();
    waiting->pop_back();
    return object;
}

Ref<GameObject> JovAvatarPlayerManager::CreateAvatarItem(int32_t rid, bool bMale) const {
    const Art* art = mAvatarRidMap.Find(rid);
    if (!art) return {};
    const auto original = ResourceManager::instance().GetPrefab(bMale ? art->male : art->female, true);
    return original ? &original->Clone() : nullptr;
}

void JovAvatarPlayerManager::PushIntoPool(int32_t rid, bool bMale, GameObject& object) {
    object.SetActive(false);
    object.SetParent(nullptr);
    mAvatarPool[Rid2GenderId(rid, bMale)].emplace_back(&object);
}

void JovAvatarPlayerManager::Clear() {
    for (const auto& [genderId, waiting] : mAvatarPool) {
        for (const Ref<GameObject>& object : waiting) {
            // Dead references are only cleared out in PopFromPool, so some may still be in these
            // lists.
            if (object) object->Destroy();
        }
    }
    mAvatarPool.Clear();
}

} // namespace varno
