#include "battle/house/JovHouseWrapper.h"

#include "battle/house/JovDoorManager.h"
#include "battle/house/JovHouseManager.h"
#include "battle/house/PhysxDynamicWrapper.h"
#include "engine/picture/Renderer.h"

namespace varno {

DESCRIBE(JovHouseWrapper, Component) { fields("firstDoor", &JovHouseWrapper::firstDoor); }

void JovHouseWrapper::OnCreated() {
    mItemSpawnRoot = Object().Child("Loot");
    mDoorSpawns = Object().GetAllBelow<PhysxDynamicWrapper>();
    int32_t uid = firstDoor;
    for (const Ref<PhysxDynamicWrapper>& door : mDoorSpawns) {
        door->miUid = uid++;
        JovDoorManager::instance().AddDoor(door->miUid, *door);
    }
    JovHouseManager::instance().AddHouse(*this);
}

void JovHouseWrapper::SetLod(E_LOD lod) {
    if (std::exchange(meLod, lod) == lod) return;
    if (mItemSpawnRoot) mItemSpawnRoot->SetActive(lod == E_LOD1);
    SetDoorsVisible(lod == E_LOD1);
    for (const auto& component : Object().Components()) {
        if (auto* renderer = dynamic_cast<Renderer*>(&*component)) renderer->SetEnabled(lod != E_LOD_COUNT);
    }
}

void JovHouseWrapper::SetDoorsVisible(bool visible) {
    for (const Ref<PhysxDynamicWrapper>& door : mDoorSpawns) {
        GameObject& leaf = door->Object();
        if (leaf.Active() == visible) continue;
        leaf.SetActive(visible);
        // Others may have come through meanwhile.
        if (visible) JovDoorManager::instance().SyncDoorStatus(door->miUid);
    }
}

} // namespace varno
