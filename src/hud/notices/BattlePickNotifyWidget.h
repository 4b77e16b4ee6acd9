#pragma once

// Says what the host has got. The server only tells what he has, so this remembers what he had, and what he asked for:
// cartridges that come with a weapon, and what he moves from a slot into his backpack, are no news.

#include "ui/notify/NotifyWidget.h"
#include "ui/notify/PlateNotifyCell.h"

#include <set>

namespace varno {

class ProxyModelUpdateEvent;

class BattlePickNotifyWidget final : public NotifyWidget<PlateNotifyCell> {
    using RidMap = OrderedMap<int32_t, int32_t>;

    bool Init() override;
    void RegisterListener() override;

    void MarkPicked(int32_t rid);
    void OnBackpackItem(const ProxyModelUpdateEvent& change);
    void OnItemCount(const ProxyModelUpdateEvent& change);
    // Uses up what was noted about it.
    bool IsNews(int32_t rid);
    void OnWeapon(const ProxyModelUpdateEvent& change);
    void OnEquipment(const ProxyModelUpdateEvent& change);
    void OnSlotFilled(RidMap& slots, int32_t slot, int32_t rid);
    void OnAccessory(const ProxyModelUpdateEvent& change);
    // With the names of these items, if all have one.
    void NotifyOfItems(int32_t textId, std::initializer_list<int32_t> rids);

    // ---- In titan matches
    void OnAutoPick();
    void OnStronghold();
    void OnChipOverlay(const ProxyModelUpdateEvent& change);

    RidMap itemCountMap;
    RidMap equipMap, weaponMap; // by slot
    // Accessories that he has reached for; ammunition and grenades whose next rise is passed over.
    std::set<int32_t> pickCompoList, exceptAmmoList, exceptGrenadeList;
};

} // namespace varno
