/*
 * Links an item's model back to its ItemEntity, without owning it.
 */
#include "battle/item/ItemSpawnWrapper.h"

#include "battle/item/ItemEntity.h"
#include "engine/object/Class.h"

namespace varno {

DESCRIBE(ItemSpawnWrapper, Component) {}

void ItemSpawnWrapper::SetEntity(ItemEntity& entity) { mEntity = &entity; }

} // namespace varno
