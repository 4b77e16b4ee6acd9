#pragma once

// The places that a map has for its loot, by the uid of the item that lies there. It stands on the object tagged
// "ItemSpawnManage", under which all other items hang.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class ItemSpawnManager final : public Component {
public:
    struct Ctx {
        int32_t id = 0;
        // What the item hangs under, and is hidden with.
        Ref<GameObject> itemSpawnTrm;
        Vec3 pos{};

        static void Describe(Fields<Ctx>& fields);
    };
    std::vector<Ctx> mItemCtx;

    // For who builds a map.
    void Add(int32_t id, GameObject* item, Vec3 pos) { mItemCtx.push_back({id, item, pos}); }
    void Clear();

    // Only once. Of two places with one id the first counts.
    void ConvertCtx();
    const Ctx* FindItemSpawnCtx(int32_t uid) const { return mItemSpawnManageDict.Find(uid); }
    Ref<GameObject> FindItemSpawnTrm(int32_t uid) const;

private:
    OrderedMap<int32_t, Ctx> mItemSpawnManageDict;
    bool mbConvert = false;
};

} // namespace varno
