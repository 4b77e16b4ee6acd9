#pragma once

// One thing that can lie on the ground or be carried. The ItemDataManager owns them all; everybody else holds a Ref.
// Each kind brings its own model.

#include "battle/entity/IClientTickable.h"
#include "engine/math/Math.h"

namespace engine {
class GameObject;
}

namespace varno {

class ItemData;
class ItemSpawnWrapper;
class JovAbstractPlayer;

class ItemEntity : public IClientTickable {
public:
    enum E_STATE { E_ONGROUND, E_PICKUP, E_REMOVE };

    E_STATE meState = E_ONGROUND;
    // On its model; none without one.
    Ref<ItemSpawnWrapper> mWrapper;
    int32_t miRid = -1;
    int32_t miUid = -1;
    // Cartridges, or pieces in the stack.
    int32_t miCount = 0;

    bool ProcessEvent(JovClientEvent& e) override { return true; }

    // Builds the model. The data is of the kind's own class.
    virtual void Spawn(int32_t uid, ItemData& itemData, Vec3 pos) {}
    // To a place in the world.
    virtual void Drop(Vec3 offset) { meState = E_ONGROUND; }
    virtual void PickUp(JovAbstractPlayer& player) { meState = E_PICKUP; }
    virtual void Remove() { meState = E_REMOVE; }

    // Put aside until it is needed again, and back in the world. A kind shows its model first and then calls this
    // OnUse.
    virtual void UnUse() {}
    virtual void OnUse(int32_t uid, Vec3 pos);

    int32_t Uid() const { return miUid; }
    void SetUid(int32_t value);
    int32_t Rid() const { return miRid; }

protected:
    // Gives the model an ItemSpawnWrapper that leads here, and keeps it as mWrapper.
    void Wrap(GameObject& model, int32_t uid);
};

} // namespace varno
