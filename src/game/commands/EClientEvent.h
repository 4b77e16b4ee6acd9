/*
 * Numbers the client events and declares the typed keys for the values they carry. Each group
 * derives from ArgsOf with the ids it is meant for, and JovClientEvent checks an event's id
 * against that list whenever a value is set, read or looked for. A key is recognised by its
 * address, not its name, so the slotIndex of a generic shot and that of a bullet hit are two
 * different keys.
 */
#pragma once

// What an entity does or wants, and below, in the same order, the values that come with it.

#include "core/pool/SmartReferencePool.h"
#include "engine/math/Math.h"
#include "game/commands/Arg.h"

#include <vector>

namespace varno {

struct JovShootRay;

enum EClientEvent : int32_t {
    e_event_entity_spawn,
    e_event_entity_move,
    e_event_entity_lookat,
    // Walk, run and sprint must stay next to each other in this order: SendMoveState adds an
    // EEntityMoveState to the first, so Run, which is 1, gives 3 + 1 = 4.
    e_event_entity_walk,
    e_event_entity_run,
    e_event_entity_sprint,
    e_event_entity_stand,
    e_event_entity_crouch,
    e_event_entity_grovel,
    e_event_entity_jump,
    e_event_entity_revive,
    e_event_entity_suicide,
    e_event_entity_shoot,
    e_event_entity_aim,
    e_event_entity_scope_aim,
    e_event_entity_scope_phy,
    e_event_entity_reload,
    e_event_entity_action,
    e_event_entity_change_weapon,
    e_event_entity_pickup,
    e_event_entity_door,
    e_event_entity_parachute,
    e_event_entity_use_item,
    e_event_entity_drop_item,
    e_event_entity_equip_weapon_component,
    e_event_entity_pickup_parcel,
    e_event_entity_parachute_swoop, // the server is not told
    e_event_vehicle_hit,
    e_event_generic_weapon_shoot,
    e_event_bullet_hit,
    e_event_zevav_bullet_hit,
    e_event_entity_reduce_recoil,
    e_event_entity_mute,
    // Set by hand: counting on would give 33, which no event here uses.
    e_event_entity_fall_landed = 34,
};

// Of all that went through the queue.
struct QueuedArgs : ArgsOf<> {
    // ArgsOf<> leaves the list of ids empty, and Check lets such a key pass on every event.
    static constexpr Arg<uint8_t> objID{"objID"}; // the player whom it is about
};

struct EntitySpawnArgs : ArgsOf<e_event_entity_spawn> {
    static constexpr Arg<Vec3> pos{"pos"};
    static constexpr Arg<Quat> rot{"rot"};
};

struct EntityMoveArgs : ArgsOf<e_event_entity_move> {
    static constexpr Arg<Vec2> dir{"dir"}; // the stick, x sideways and y forwards
};

struct EntityLookAtArgs : ArgsOf<e_event_entity_lookat> {
    static constexpr Arg<Vec3> forward{"forward"};
};

struct EntityShootArgs : ArgsOf<e_event_entity_shoot> {
    static constexpr Arg<bool> openScope{"openScope"};
    static constexpr Arg<int32_t> hitAction{"hitAction"};
    // The event takes over the record; Get hands back a bare pointer, null if no ray was set.
    static constexpr Arg<Lent<JovShootRay>> shootRay{"shootRay"};
};

// Whatever is switched on or off.
struct EntityFlagArgs : ArgsOf<e_event_entity_aim, e_event_entity_scope_aim, e_event_entity_scope_phy,
                               e_event_entity_parachute_swoop, e_event_entity_reduce_recoil, e_event_entity_mute> {
    // One key serves all six events. Unset it reads as false, the same as switched off; Contains
    // tells the two apart.
    static constexpr Arg<bool> flag{"flag"};
};

struct EntityReloadArgs : ArgsOf<e_event_entity_reload> {
    static constexpr Arg<int32_t> slot{"slot"};
};

struct VehicleHitArgs : ArgsOf<e_event_vehicle_hit> {
    static constexpr Arg<int32_t> uid{"uid"}; // who rams
    static constexpr Arg<float> impactVel{"impactVel"};
    static constexpr Arg<std::vector<int32_t>> targets{"targets"};
};

struct GenericWeaponShootArgs : ArgsOf<e_event_generic_weapon_shoot> {
    static constexpr Arg<int32_t> slotIndex{"slotIndex"};
    static constexpr Arg<int32_t> shootDir{"shootDir"}; // packed
    static constexpr Arg<int32_t> actionId{"actionId"};
    static constexpr Arg<int32_t> userParam{"userParam"};
};

struct BulletHitArgs : ArgsOf<e_event_bullet_hit> {
    static constexpr Arg<int32_t> slotIndex{"slotIndex"};
    static constexpr Arg<int32_t> actionId{"actionId"};
    static constexpr Arg<int32_t> powerLevel{"powerLevel"};
};

struct ZevavBulletHitArgs : ArgsOf<e_event_zevav_bullet_hit> {
    static constexpr Arg<int32_t> rid{"rid"};
    static constexpr Arg<int32_t> source{"source"};
};

// Whom they have hit is in the targetList.
struct AnyBulletHitArgs : ArgsOf<e_event_bullet_hit, e_event_zevav_bullet_hit> {
    // A bullet hit takes keys from two groups, BulletHitArgs and this one; the hitAction of
    // EntityShootArgs would throw on it.
    static constexpr Arg<int32_t> hitAction{"hitAction"};
    static constexpr Arg<Vec3> explodePos{"explodePos"};
};

struct EntityFallLandedArgs : ArgsOf<e_event_entity_fall_landed> {
    // Set wants exactly this type: an int does not compile and must be cast to int16_t first.
    static constexpr Arg<int16_t> height{"height"}; // in whole metres
};

// Nobody raises these: JovCommoncmd asks the server at once. They would still become commands.
struct UnraisedArgs : ArgsOf<e_event_entity_change_weapon, e_event_entity_pickup, e_event_entity_door,
                             e_event_entity_parachute, e_event_entity_use_item, e_event_entity_drop_item,
                             e_event_entity_equip_weapon_component, e_event_entity_pickup_parcel> {
    // The check covers the group as a whole, so it accepts each of these keys on each of the eight
    // events.
    static constexpr Arg<int32_t> index{"index"}; // of the weapon, 0 to 3
    static constexpr Arg<int32_t> uid{"uid"};
    static constexpr Arg<int32_t> packageUid{"packageUid"};
    static constexpr Arg<int32_t> rid{"rid"};
    static constexpr Arg<int32_t> count{"count"};
    static constexpr Arg<int32_t> type{"type"};
    static constexpr Arg<int32_t> mode{"mode"};
    static constexpr Arg<int32_t> weaponSlot{"weaponSlot"};
    static constexpr Arg<int32_t> equipmentSlot{"equipmentSlot"};
};

} // namespace varno
