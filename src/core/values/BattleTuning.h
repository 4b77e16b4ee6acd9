#pragma once

// The values that tune the battle, in metres and seconds. Rules and servers may change those that are not constant,
// and nothing sets them back between two battles.

#include <cstdint>

namespace varno::JovUtility {

constexpr float kRoughEpsilon = 1;
constexpr float kEpsilon = 0.001f;
constexpr float kSqrEpsilon = 0.000001f;
constexpr float kGravityAccelerator = 9.81f;
constexpr uint32_t c_environment_layer_filiter = 1; // the layers of the ground

// ---- From the static data, at the start of the program

inline float c_plane_travel_time = 30; // for its whole route

// A parachute flies by one set of limits above this height, and by another below it.
inline float c_parachute_high_zone_height = 200;
inline float c_parachute_high_zone_forwardMaxVel = 30;
inline float c_parachute_high_zone_forwardMinVel = 10;
inline float c_parachute_high_zone_fallMaxVel = 20;
inline float c_parachute_high_zone_fallMinVel = 15;
inline float c_parachute_low_zone_forwardMaxVel = 20;
inline float c_parachute_low_zone_forwardMinVel = 10;
inline float c_parachute_low_zone_fallMaxVel = 15;
inline float c_parachute_low_zone_fallMinVel = 10;
// How fast it gains and loses speed, and how fast it turns.
inline float c_parachute_forward_vel_add_upshift = 5;
inline float c_parachute_forward_vel_add_downshift = 5;
inline float c_parachute_fall_vel_add_upshift = 5;
inline float c_parachute_fall_vel_add_downshift = 5;
inline float c_parachute_angular_vel = 8;
// Head first.
inline float c_parachute_swoop_forward_vel_add = 5;
inline float c_parachute_swoop_fall_vel_add = 5;
inline float c_parachute_swoop_high_zone_forward_max_vel = 60;
inline float c_parachute_swoop_high_zone_fall_max_vel = 20;
inline float c_parachute_swoop_low_zone_forward_max_vel = 25;
inline float c_parachute_swoop_low_zone_fall_max_vel = 11;

// ---- From each battle, while it loads

inline float c_jump_impluse = 4.5f;
inline float c_sprint_jump_impluse = 5.5f;
inline float c_swim_forward_vel = 4;
inline float c_swim_horizontal_vel = 3.5f;
inline float c_swim_height = 26.6f; // of the water's surface

// ---- From the lobby, when it sends the player to a battle

inline int32_t s_cur_fight_scene_uid = 0;
inline bool s_is_reconnect_to_battle = false; // it has begun without him

} // namespace varno::JovUtility
