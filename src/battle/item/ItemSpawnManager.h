#pragma once

// The places that a map has for its loot, by the uid of the item that lies there. All other items hang under its
// object.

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

    // None while no map is loaded.
    static const Ref<ItemSpawnManager>& OfTheMap() { return ofTheMap; }
    // Of two places with one id the first counts.
    const Ctx* FindItemSpawnCtx(int32_t uid) const { return mItemSpawnManageDict.Find(uid); }

    void OnCreated() override;

private:
    static inline Ref<ItemSpawnManager> ofTheMap;
    OrderedMap<int32_t, Ctx> mItemSpawnManageDict;
};

} // namespace varno
