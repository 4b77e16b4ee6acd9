#pragma once

// On the body of the player of this device: what is within his reach. It looks twice a second, and at once when
// something has changed; tells the HUD which buttons to offer; and acts when one of them is pressed.

#include "core/events/Subscriptions.h"
#include "engine/object/Component.h"

namespace engine {
class Collider;
}

namespace varno {

class ItemSpawnWrapper;
class JovAbstractPlayer;
class JovEntityWrapper;
class PhysxDynamicWrapper;
enum class ESeatChange : int32_t;

class JovColliderCollector final : public Component {
public:
    float radius = 1;
    float checkInterval = 0.5f;

    // As of the last scan: an entry may be gone, or put aside, since. Doors stand nearest first.
    std::vector<Ref<ItemSpawnWrapper>> itemList;
    std::vector<Ref<PhysxDynamicWrapper>> doorList;
    std::vector<Ref<JovAbstractPlayer>> dyingEntityList;
    // Counts the scans, so that who shows the lists knows when to look again.
    int32_t curCheckTime = 1;

    void RefreshList();
    // Switched off, nothing is within reach.
    bool IsActive() const { return isActive; }
    void SetIsActive(bool value);

    void OnCreated() override;
    void OnFrame() override;

private:
    void ClearLists();
    void ForgetAll();
    void Collect(Collider& collider, bool hostIsDying);
    void ChooseVehicle();
    void OnHandleDoor(int32_t index);
    void OnHandleAid(int32_t index);
    void OnHandleDrive();
    void OnHandleGetOn();
    void OnVehicleStateUpdate(int32_t playerId, int32_t vehicleId, bool isTitan, ESeatChange change);

    // Once for each seat within reach; and the one that the buttons are for.
    std::vector<Ref<JovEntityWrapper>> entityList;
    Ref<JovEntityWrapper> activeVehicle;

    Subscriptions subscriptions;
    uint32_t layerMask = 0;
    float curTime = 0;
    bool needRefresh = false;
    bool isActive = true;
};

} // namespace varno
