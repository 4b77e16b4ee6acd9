/*
 * Fetches an item's texts by their ids, and its templates when they are first needed.
 */
#include "battle/item/data/ItemData.h"

#include "data/StaticDataManager.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Faults.h"

namespace varno {

void ItemData::ReadNames(int32_t rid, int32_t title, int32_t overview) {
    miRid = rid;
    // Kept so that ResetLocalize can fetch the texts again.
    mTitle = title;
    mOverview = overview;
    ResetLocalize();
}

void ItemData::ResetLocalize() {
    msName = StaticDataManager::instance().GetLocalizationText(mTitle);
    msDescription = StaticDataManager::instance().GetLocalizationText(mOverview);
}

const Shared<const GameObject>& ItemData::LoadPrefab(Shared<const GameObject>& prefab, std::string_view path) {
    // Only a template that was found is remembered; a failed path is tried and reported again at
    // the next call.
    if (prefab || path.empty()) return prefab;
    prefab = ResourceManager::instance().GetPrefab(path);
    if (!prefab) Faults::Report("Resource is not Find!!!: {}", path);
    return prefab;
}

} // namespace varno
