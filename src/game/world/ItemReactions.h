#pragma once

// What the world does when the server says that items and parcels appear, dwindle or go.

#include "core/events/Subscriptions.h"
#include "engine/math/Math.h"

#include <vector>

namespace varno {

class ProxyModelUpdateEvent;

class ItemReactions final : public Trackable {
public:
    // From the end of the load to the end of the battle.
    void Register();
    void Release();
    // For one who was away: the crates that fell meanwhile are marked, and those that are gone no longer.
    void CatchUpWithCrates();

private:
    void OnItemSpawnOrPickUp(const ProxyModelUpdateEvent& e);
    void OnItemCountChange(const ProxyModelUpdateEvent& e);
    void OnParcelSpawnOrPickUp(const ProxyModelUpdateEvent& e);
    void OnAirDrop();
    void MarkCrate(int32_t uid, Vec3 ground, float secondsOfFall);
    void UnmarkCrate(int32_t uid);
    void OnSceneAutoPickItem(const ProxyModelUpdateEvent& e);

    // The uids of the crates that he has heard of, and nobody has emptied. The one smoke belongs to the last.
    std::vector<int32_t> crates;
    Subscriptions subscriptions;
};

} // namespace varno
