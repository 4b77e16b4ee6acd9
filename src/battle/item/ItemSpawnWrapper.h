#pragma once

// On the top object of an item's model: who finds its collider asks here which item it is.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class ItemEntity;

class ItemSpawnWrapper final : public Component {
public:
    int32_t uid = 0;

    void SetEntity(ItemEntity& entity);
    const Ref<ItemEntity>& GetEntity() const { return mEntity; }

private:
    Ref<ItemEntity> mEntity;
};

} // namespace varno
