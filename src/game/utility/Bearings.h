#pragma once

// Where the players of a battle are and which way they look, and what room the host has there.

#include "core/Engine.h"
#include "engine/math/Math.h"

#include <cstdint>

namespace varno {

class JovAbstractPlayer;

// Whose place and angles stand for a player's. Plain is the plane.
enum class EActorPosType { None, Actor, Plain, Titan, Vehicle, Camera };

} // namespace varno

namespace varno::JovUtility {

// Of what carries him, if anything does. The host's angles are always the camera's.
EActorPosType TryGetPlayerBearing(const Ref<JovAbstractPlayer>& player, Vec3& position, Vec3& euler);
Vec3 GetPlayerPos(const Ref<JovAbstractPlayer>& player);
Vec3 GetPlayerEuler(const Ref<JovAbstractPlayer>& player);
// Of the host, or of the vehicle that he is in. Zero while there is neither.
Vec3 GetPosFromLocalPlayer();
Vec3 GetForwardFromLocalPlayer();
float GetDistanceFromLocalPlayer(Vec3 position);
bool CheckDistance(Vec3 position, float dist);

// Whether the host can lie down there, on dry ground. His body's radius is so much larger or smaller.
bool CheckDesiredPositionGrovable(Vec3 position, Vec3 fw, float radiusScale);
bool CheckLocalPlayerGrovable();
// Where he is, in another ActorController::Posture.
bool CheckCharacterControllerStuck(int32_t bodyLayers, float radiusScale);

} // namespace varno::JovUtility
