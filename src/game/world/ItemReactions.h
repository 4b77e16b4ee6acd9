#pragma once

// What the world does when the server says that items and parcels appear, dwindle or go.

#include "core/events/Subscriptions.h"

namespace varno {

class ProxyModelUpdateEvent;

class ItemReactions final : public Trackable {
public:
    // From the end of the load to the end of the battle.
    void Register();
    void Release() { subscriptions.Clear(); }

private:
    void OnItemSpawnOrPickUp(const ProxyModelUpdateEvent& e);
    void OnItemCountChange(const ProxyModelUpdateEvent& e);
    void OnParcelSpawnOrPickUp(const ProxyModelUpdateEvent& e);
    void OnAirDrop();
    void OnSceneAutoPickItem(const ProxyModelUpdateEvent& e);

    // The uid of the crate that the one smoke belongs to.
    int32_t lastAirDrop = 0;
    Subscriptions subscriptions;
};

} // namespace varno
