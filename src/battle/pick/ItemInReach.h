#pragma once

// Something that the player could pick up where he stands: it lies on the ground, or in a parcel that does.
//
//     ItemInReach::ForEach(*collector, [&](const ItemInReach& item) { item.PickUp(*host); });

#include "protocol/Messages.h"

#include <functional>

namespace varno {

class JovAbstractPlayer;
class JovColliderCollector;

struct ItemInReach {
    int32_t uid = 0;
    int32_t rid = 0;
    int32_t count = 0;
    int32_t packageUid = 0; // 0 on the ground

    // In the order of the last scan. In the place of a parcel stands what is in it.
    static void ForEach(const JovColliderCollector& collector, const std::function<void(const ItemInReach&)>& visit);

    // Without a slot a weapon goes where there is room.
    void PickUp(JovAbstractPlayer& player, int32_t weaponSlot = 0) const;
    // An accessory, straight onto the firearm in that slot.
    void Mount(JovAbstractPlayer& player, int32_t weaponSlot, fb::FirearmsAccessoriesType type) const;
};

} // namespace varno
