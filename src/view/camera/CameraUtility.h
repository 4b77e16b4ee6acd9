#pragma once

// Where a camera stands behind what it follows without being inside a wall, and what it looks at from there.

#include "engine/physics/Physics.h"
#include "engine/picture/Camera.h"
#include "view/camera/CameraState.h"

namespace varno {

class JovAbstractPlayer;

namespace CameraUtility {

constexpr float CollisionRadius = 0.2f;
constexpr float DefaultHitDistance = 1000;

// Null when there is no such record.
const CameraState* GetState(ECameraStateType type);
const CameraLimitRange* GetLimit(ECameraLimitType type);

// Something in the way pulls it in at once; afterwards it glides back.
Vec3 GetCameraPosition(const Ref<GameObject>& attachTarget, Quat rotation, ECameraStateType stateType,
                       Vec3 cameraOffset);
// The place of a camera that looks at a point, or nearer if a wall would hide it.
Vec3 BeforeWalls(Vec3 seen, Vec3 camera);
// Through the middle of the picture that a camera in this state would show.
Line GetRay(const Ref<GameObject>& attachTarget, Quat rotation, ECameraStateType cameraState);
inline float GetCameraRaycastDistance(const Ref<JovAbstractPlayer>&) { return DefaultHitDistance; }

// The first thing on the ray that is in front of the entity. For others than the host it is up to half a second old.
std::optional<Hit> GetHit(Line ray, const JovAbstractPlayer& entity);
// Far away when there is nothing.
Vec3 GetHitPoint(const JovAbstractPlayer& entity, Quat rotation, ECameraStateType cameraState);

void ClearOnBattleEnd();

} // namespace CameraUtility

} // namespace varno
