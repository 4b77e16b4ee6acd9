#pragma once

// The weapons that are built into a titan; a car has none. It changes between them as the server says, and replays the
// shots of those that other devices move.

#include "battle/entity/JovAbstractWeaponSystem.h"
#include "core/events/Subscriptions.h"

namespace varno {

class ProxyModelUpdateEvent;

class JovVehicleWeaponModule final : public JovAbstractWeaponSystem {
public:
    using JovAbstractWeaponSystem::JovAbstractWeaponSystem;

    Vec3 GetFirePoint(int32_t slotIndex) const override;
    void Release() override { subscriptions.Clear(); }

private:
    void OnInitialize() override;
    void OnCurrentWeaponChanged(const ProxyModelUpdateEvent& change);
    void OnShootNotify(const ProxyModelUpdateEvent& change);
    void OnTitanStateChanged(int32_t playerUid, int32_t titanUid, bool active);
    bool IsFiredHere() const;

    Subscriptions subscriptions;
};

namespace JovUtility {

// Without asking the server. The weapon of the slot in use is drawn in any case.
void ChangeWeaponAndDeployLocally(JovAbstractPlayer& ent, int32_t slotIndex);

} // namespace JovUtility

} // namespace varno
