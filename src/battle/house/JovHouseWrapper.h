#pragma once

// On a house of the map. It numbers its doors, and shows as much of itself as the JovHouseManager tells it to. Its
// walls are in the way whether they are seen or not.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

class PhysxDynamicWrapper;

class JovHouseWrapper final : public Component {
public:
    // With doors and loot, without them, and not at all.
    enum E_LOD { E_LOD1, E_LOD2, E_LOD_COUNT };

    // The uid of its first door; the others follow.
    int32_t firstDoor = 0;

    E_LOD Lod() const { return meLod; }
    void SetLod(E_LOD lod);

    void OnCreated() override;

private:
    void SetDoorsVisible(bool visible);

    E_LOD meLod = E_LOD1;
    // What the map's places for loot in this house hang under.
    Ref<GameObject> mItemSpawnRoot;
    std::vector<Ref<PhysxDynamicWrapper>> mDoorSpawns;
};

} // namespace varno
