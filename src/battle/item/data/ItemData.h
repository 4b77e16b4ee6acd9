#pragma once

// What all items of one rid have in common, read once from its row. Each kind has a class of its own, with a `Read`
// for its kind of row.

#include "core/Engine.h"
#include "data/Row.h"
#include "data/Tables.h"
#include "engine/ui/Sprite.h"

#include <string>

namespace engine {
class GameObject;
}

namespace varno {

class ItemData {
public:
    ItemData() = default;
    ItemData(const ItemData&) = delete;
    ItemData& operator=(const ItemData&) = delete;
    virtual ~ItemData() = default;

    int32_t miRid = 0;
    // In the player's language.
    std::string msName, msDescription;
    Shared<Sprite> mIcon;
    // Of firearms only: for the weapon slots, and for notices.
    Shared<Sprite> mBigIcon, mNotifyIcon;
    // Of one piece.
    float mfWeight = 0;
    std::string msPrefabName;

    // The language has changed.
    void ResetLocalize();
    // What it looks like on the ground; may be none.
    const Shared<const GameObject>& GetModelPrefab() { return LoadPrefab(mPrefabModelObj, msPrefabName); }
    // Loads now what would otherwise be loaded when it is first needed.
    virtual void Precache() { GetModelPrefab(); }

protected:
    // Takes the rid and the ids of the two texts.
    void ReadNames(int32_t rid, int32_t title, int32_t overview);
    // Fills `prefab` at the first call. An empty path asks for nothing.
    static const Shared<const GameObject>& LoadPrefab(Shared<const GameObject>& prefab, std::string_view path);

private:
    int32_t mTitle = 0, mOverview = 0;
    Shared<const GameObject> mPrefabModelObj;
};

} // namespace varno
