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

    Subscriptions subscriptions;
};

} // namespace varno
