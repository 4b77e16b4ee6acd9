#pragma once

#include <cstdint>

namespace varno {

// What an entity does or wants, with the names and types of the values that its JovClientEvent carries. Those that went
// through the queue also have "objID" (uint8_t), the player whom they are about. Numbers are int32_t unless it says so.
enum EClientEvent : int32_t {
    e_event_entity_spawn,  // "pos" Vec3, "rot" Quat
    e_event_entity_move,   // "dir" Vec2: the stick, x sideways and y forwards
    e_event_entity_lookat, // "forward" Vec3
    e_event_entity_walk,
    e_event_entity_run,
    e_event_entity_sprint,
    e_event_entity_stand,
    e_event_entity_crouch,
    e_event_entity_grovel,
    e_event_entity_jump,
    e_event_entity_revive,
    e_event_entity_suicide,
    // "weapon", "duration" float, "shootDir" Vec3, "openScope" bool, "gameTime", "hitAction", "shootRay" JovShootRay*
    e_event_entity_shoot,
    e_event_entity_aim,       // "flag" bool
    e_event_entity_scope_aim, // "flag" bool
    e_event_entity_scope_phy, // "flag" bool
    e_event_entity_reload,    // "slot"
    e_event_entity_action,
    e_event_entity_change_weapon,          // "index", 0 to 3
    e_event_entity_pickup,                 // "uid", "weaponSlot", "equipmentSlot"
    e_event_entity_door,                   // "uid"
    e_event_entity_parachute,              // "mode"
    e_event_entity_use_item,               // "rid"
    e_event_entity_drop_item,              // "rid", "count"
    e_event_entity_equip_weapon_component, // "rid", "weaponSlot", "type"
    e_event_entity_pickup_parcel,          // "uid", "packageUid", "weaponSlot", "equipmentSlot", "count"
    e_event_entity_parachute_swoop,        // "flag" bool; the server is not told
    e_event_vehicle_hit,                   // "uid" of who rams, "impactVel" float, "targets" std::vector<int32_t>
    e_event_generic_weapon_shoot,          // "slotIndex", "shootDir" packed, "actionId", perhaps "userParam"
    // "slotIndex", "hitAction", "actionId", perhaps "powerLevel" and "explodePos" Vec3; its targetList
    e_event_bullet_hit,
    e_event_zevav_bullet_hit,        // "rid", "source", "hitAction", perhaps "explodePos" Vec3; its targetList
    e_event_entity_reduce_recoil,    // "flag" bool
    e_event_entity_mute,             // "flag" bool
    e_event_entity_fall_landed = 34, // "height" int16_t, in whole metres
};

} // namespace varno
