#pragma once

// The doors of the map. The server says which are open; here they swing, creak and let people through.

#include "core/Singleton.h"
#include "core/events/Subscriptions.h"
#include "engine/object/GameObject.h"
#include "protocol/Messages.h"

namespace varno {

class PhysxDynamicWrapper;

class JovDoorManager final : public Singleton<JovDoorManager> {
public:
    void AddDoor(int32_t uid, PhysxDynamicWrapper& door);
    Ref<PhysxDynamicWrapper> GetDoor(int32_t uid) const;
    // The door that a collider belongs to, or none.
    static Ref<PhysxDynamicWrapper> CheckDoor(const Component& collider);

    // As the server has it.
    static fb::DoorStatus GetDoorState(int32_t uid);
    static bool IsOpen(fb::DoorStatus status);
    // So lately that whoever touches it now still means to do the same.
    bool HasJustTurned(int32_t uid) const;
    static bool CheckOutSideRoom(Vec3 playerPos, const GameObject& door);
    // Asks the server.
    static void SendDoorToggle(int32_t uid, fb::DoorStatus doorState);

    // A door that is hidden stays as it is, until it is synchronised. Without a sound it is in its place at once.
    void OpenDoor(int32_t uid, fb::DoorStatus status, bool bPlaySound, float fVolume);
    void CloseDoor(int32_t uid, bool bPlaySound, float fVolume);
    // As the server has them, without a sound.
    void SyncDoorStatus();
    void SyncDoorStatus(int32_t uid);

private:
    void Init() override;
    void Show(int32_t uid, bool bPlaySound);

    Subscriptions subscriptions;
    OrderedMap<int32_t, Ref<PhysxDynamicWrapper>> mDoorMap;
    OrderedMap<int32_t, double> turnedAt;
};

} // namespace varno
