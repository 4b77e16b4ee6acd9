#pragma once

// Where on a figure a weapon, a grenade or an effect hangs. Each model may have these places at other entries of its
// inventory.

#include "core/Engine.h"

namespace engine {
class GameObject;
}

namespace varno {

class GameObjectInventory;
class JovAbstractPlayer;

enum E_WEAPON_ATTACH : int32_t { E_LEFTHAND, E_RIGHTHAND, E_LEFTBACK, E_RIGHTBACK, E_LEFTWAIST, E_RIGHTWAIST };

class JovAbstractAttachPoint {
public:
    virtual ~JovAbstractAttachPoint() = default;

    JovAbstractPlayer& master() const { return m_master; }
    // A place that is not in the map is the entry of that number. None without a model.
    Ref<GameObject> GetAttachPoint(int32_t index) const;

protected:
    explicit JovAbstractAttachPoint(JovAbstractPlayer& owner);

    OrderedMap<int32_t, int32_t> m_attachMap; // entries of the inventory by place

private:
    JovAbstractPlayer& m_master;
    Ref<GameObjectInventory> m_inventory;
};

} // namespace varno
