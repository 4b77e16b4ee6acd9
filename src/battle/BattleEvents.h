#pragma once

// The ids of the event bus that carry records of a battle.
// Those with plain values are in core/events/EventID.h.

#include "core/events/EventManager.h"

namespace varno {

class AreaCircle;
class AreaShapeEx;
class JovAbstractWeaponSystem;
class JovBaseBulletData;
struct BroadCastCtx;
struct FakePlayer;
struct JoystickContext;
enum class EParabolaType : int32_t;

namespace EventID {

// ---- Joysticks
BUS_EVENT(24, Joystick_Move_StateChanged, JoystickContext*);
BUS_EVENT(25, Joystick_Move_ValidChanged, JoystickContext*);
BUS_EVENT(26, Joystick_Move_DragUpdate, JoystickContext*);
BUS_EVENT(27, Joystick_Camera_StateChanged, JoystickContext*);
BUS_EVENT(28, Joystick_Camera_ValidChanged, JoystickContext*);
BUS_EVENT(29, Joystick_Camera_DragUpdate, JoystickContext*);
BUS_EVENT(30, Joystick_Shoot_StateChanged, JoystickContext*);
BUS_EVENT(31, Joystick_Shoot_ValidChanged, JoystickContext*);
BUS_EVENT(32, Joystick_Shoot_DragUpdate, JoystickContext*);
BUS_EVENT(33, Joystick_TitanShoot_StateChanged, JoystickContext*);
BUS_EVENT(34, Joystick_TitanShoot_ValidChanged, JoystickContext*);
BUS_EVENT(35, Joystick_TitanShoot_DragUpdate, JoystickContext*);
BUS_EVENT(36, Joystick_Grenede_StateChanged, JoystickContext*);
BUS_EVENT(37, Joystick_Grenede_ValidChanged, JoystickContext*);
BUS_EVENT(38, Joystick_Grenede_DragUpdate, JoystickContext*);
BUS_EVENT(39, Joystick_Eye_StateChanged, JoystickContext*);
BUS_EVENT(40, Joystick_Eye_ValidChanged, JoystickContext*);
BUS_EVENT(41, Joystick_Eye_DragUpdate, JoystickContext*);
BUS_EVENT(42, Joystick_Alarm_StateChanged, JoystickContext*);
BUS_EVENT(43, Joystick_Alarm_ValidChanged, JoystickContext*);
BUS_EVENT(44, Joystick_Alarm_DragUpdate, JoystickContext*);
BUS_EVENT(45, Joystick_Watch_StateChanged, JoystickContext*);
BUS_EVENT(46, Joystick_Watch_ValidChanged, JoystickContext*);
BUS_EVENT(47, Joystick_Watch_DragUpdate, JoystickContext*);

// ---- Players, titans and vehicles
// entry, killer or none, victim
BUS_EVENT(59, Battle_FakeKillNotify, BroadCastCtx*, FakePlayer*, FakePlayer*);

// ---- The player at this phone
// end radius, velocity, bullet
BUS_EVENT(112, HostActor_GrenedePath_Show, EParabolaType, float, Vec3, JovBaseBulletData*);

// ---- Weapons and locking on
BUS_EVENT(420, BattleLockPanel_Active, Ref<JovAbstractWeaponSystem>);

// ---- The zone and the strongholds
// poison, safe, previous safe; they move in place
BUS_EVENT(123, AreaCircle_Poison_Update, Shared<AreaCircle>, Shared<AreaCircle>, Shared<AreaCircle>);
BUS_EVENT(125, AreaCircle_Bomb_Update, Shared<AreaCircle>);
BUS_EVENT(127, AreaCircle_UpdateFromAreaShapeEx, AreaShapeEx*);

} // namespace EventID

} // namespace varno
