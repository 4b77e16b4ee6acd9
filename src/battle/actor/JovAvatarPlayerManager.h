#pragma once

// Knows the hats and backpacks that there are, and keeps those that were taken off for the next who wants one.

#include "core/Singleton.h"

#include <string>
#include <vector>

namespace engine {
class GameObject;
}

namespace varno {

class JovAvatarPlayerManager final : public Singleton<JovAvatarPlayerManager> {
public:
    struct Art {
        std::string male, female; // paths of templates
        bool retain = false;      // it leaves the hair, or whatever lies under it, to be seen
    };
    // While the static data loads.
    void AddToRidMap(int32_t rid, Art art);
    bool CheckAvatarRid(int32_t rid) const { return mAvatarRidMap.Contains(rid); }
    bool GetRetain(int32_t rid) const;

    // One that waits, hidden, or else a new one. None without a template.
    Ref<GameObject> PopFromPool(int32_t rid, bool bMale);
    void PushIntoPool(int32_t rid, bool bMale, GameObject& object);
    // Of those that wait.
    void Clear();

private:
    static int32_t Rid2GenderId(int32_t rid, bool bMale) { return rid * 10 + (bMale ? 1 : 2); }
    Ref<GameObject> CreateAvatarItem(int32_t rid, bool bMale) const;

    OrderedMap<int32_t, Art> mAvatarRidMap;
    OrderedMap<int32_t, std::vector<Ref<GameObject>>> mAvatarPool; // by gender id
};

} // namespace varno
