#pragma once

// What the controls ask of a body. Most become local events, and take effect in the next game frame.

#include "engine/math/Math.h"

#include <cstdint>

namespace varno {

class JovAbstractPlayer;

enum class EEntityMoveState { e_EntityMoveSt_Walk, e_EntityMoveSt_Run, e_EntityMoveSt_Sprint };

namespace JovCommoncmdExtend {

void SendMove(JovAbstractPlayer& ent, engine::Vec2 dir);
void SendMoveState(JovAbstractPlayer& ent, EEntityMoveState state);
// Where there is no room for the posture, the player is told so.
void SendStand(JovAbstractPlayer& ent);
void SendCrouch(JovAbstractPlayer& ent);
void SendGrovel(JovAbstractPlayer& ent);
void SendReloadWeapon(JovAbstractPlayer& ent, int32_t slotIndex);
// Head first under the parachute, or no longer.
void SendRush(JovAbstractPlayer& ent, bool flag);

// These take effect at once.
void SendAim(JovAbstractPlayer& ent, bool flag);

// ---- Not needed at the moment

void SendAimScope(JovAbstractPlayer& ent, bool flag);
void SendPhyScope(JovAbstractPlayer& ent, bool flag);

} // namespace JovCommoncmdExtend

} // namespace varno
