// Items also do what they are asked by client events of their own. Nobody raises these: the game calls the operations.

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/item/ItemDataManager.h"
#include "battle/item/loot/JovAmmoBase.h"
#include "battle/item/loot/JovEquipmentBase.h"
#include "battle/item/loot/JovSupplyBase.h"
#include "battle/weapon/JovBaseCombatWeapon.h"
#include "battle/weapon/ShootArgs.h"
#include "game/commands/JovClientEvent.h"

namespace varno {

namespace {

// What all kinds understand.
enum EItemEvent : int32_t { E_EVENT_SPAWN, E_EVENT_DROP, E_EVENT_PICKUP };

// ArgsOf ties the arguments to their event, and each Arg names the key and type under which its
// value is read.
struct ItemSpawnArgs : ArgsOf<E_EVENT_SPAWN> {
    static constexpr Arg<int32_t> uid{"uid"};
    static constexpr Arg<ItemData*> data{"data"};
    static constexpr Arg<Vec3> position{"position"};
};

struct ItemDropArgs : ArgsOf<E_EVENT_DROP> {
    static constexpr Arg<Vec3> offset{"offset"};
};

struct ItemPickUpArgs : ArgsOf<E_EVENT_PICKUP> {
    static constexpr Arg<Ref<JovAbstractPlayer>> player{"player"};
};

// Handles the ids 0 to 2, which mean the same for each kind. Higher ids fall through untouched,
// and the kinds give them meanings of their own from 3 on.
void ProcessItemEvent(ItemEntity& item, const JovClientEvent& e) {
    if (e.eventID == E_EVENT_SPAWN) {
        // A spawn event without data does nothing, as Spawn takes the data by reference.
        if (ItemData* data = e.Get(ItemSpawnArgs::data)) {
            item.Spawn(e.Get(ItemSpawnArgs::uid), *data, e.Get(ItemSpawnArgs::position));
        }
    }
    if (e.eventID == E_EVENT_DROP) item.Drop(e.Get(ItemDropArgs::offset));
    // The event has to carry a player, because PickUp takes a reference.
    if (e.eventID == E_EVENT_PICKUP) item.PickUp(*e.Get(ItemPickUpArgs::player));
}

// What is counted in the backpack.
void ProcessStackEvent(ItemEntity& item, const JovClientEvent& e) {
    // These numbers hold for stacks only. Equipment has the two the other way round, and for a
    // weapon 3 is deploy and 4 is holster.
    constexpr int32_t remove = 3, recycle = 4;
    ProcessItemEvent(item, e);
    if (e.eventID == remove) item.Remove();
    if (e.eventID == recycle) ItemDataManager::instance().RecycleRid(&item);
}

} // namespace

// Like the other kinds, it returns true whether or not the id meant anything to it.
bool JovAmmoBase::ProcessEvent(JovClientEvent& e) {
    ProcessStackEvent(*this, e);
    return true;
}

bool JovSupplyBase::ProcessEvent(JovClientEvent& e) {
    ProcessStackEvent(*this, e);
    return true;
}

bool JovEquipmentBase::ProcessEvent(JovClientEvent& e) {
    // Recycling is 3 here and 4 for a stack, so an event has to be built for the kind that
    // receives it.
    constexpr int32_t recycle = 3, remove = 4;
    ProcessItemEvent(*this, e);
    // Parks it under its uid, not on the stack of its rid as ammunition and supplies are.
    if (e.eventID == recycle) ItemDataManager::instance().RecycleUid(this);
    if (e.eventID == remove) Remove();
    return true;
}

bool JovBaseCombatWeapon::ProcessEvent(JovClientEvent& e) {
    // Starts at 3 to stay clear of the shared ids and counts on from there: holster is 4, reload
    // 5, fire 6.
    enum E_WEAPON_EVENT : int32_t {
        E_EVENT_DEPLOY_WEAPON = 3,
        E_EVENT_HOLSTER_WEAPON,
        E_EVENT_RELOAD_WEAPON,
        E_EVENT_FIRE_WEAPON
    };
    ProcessItemEvent(*this, e);
    if (e.eventID == E_EVENT_DEPLOY_WEAPON) Deploy();
    if (e.eventID == E_EVENT_HOLSTER_WEAPON) Holster();
    if (e.eventID == E_EVENT_RELOAD_WEAPON) Reload();
    if (e.eventID == E_EVENT_FIRE_WEAPON) Shoot({});
    return true;
}

} // namespace varno
