/*
 * Loads the map's list of loot places and indexes it by id for FindItemSpawnCtx.
 */
#include "battle/item/ItemSpawnManager.h"

namespace varno {

DESCRIBE(ItemSpawnManager, Component) { fields("mItemCtx", &ItemSpawnManager::mItemCtx); }

void ItemSpawnManager::Ctx::Describe(Fields<Ctx>& fields) {
    fields("id", &Ctx::id);
    fields("itemSpawnTrm", &Ctx::itemSpawnTrm);
    fields("pos", &Ctx::pos);
}

void ItemSpawnManager::OnCreated() {
    ofTheMap = this;
    for (const Ctx& ctx : mItemCtx) {
        // Id 0 marks a place without an item, and is never found.
        if (ctx.id != 0) mItemSpawnManageDict.Add(ctx.id, ctx);
    }
}

} // namespace varno
