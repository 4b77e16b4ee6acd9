/*
 * Finds an enemy along the camera's line of view and tells whether a lock still holds. A derived
 * class takes a target from a search, hands it to LockTarget, and calls CheckCurTarget before
 * using target, which may have been cleared by it. Changes of target go through LockTarget, so
 * that OnTargetChanged hears of them. The searches do not test minDist or IsInSight; that is left
 * to CheckCurTarget.
 */
#include "view/camera/LockTargetMode.h"

#include "battle/actor/JovCollider.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "core/objects/LayerMaskCache.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightVehiclePM.h"
#include "view/camera/BattleCamera.h"
#include "view/camera/CameraUtility.h"

namespace varno {

namespace {

Ref<JovAbstractPlayer> EnemyBehind(const GameObject& object) {
    const Ref<JovCollider> collider = object.Get<JovCollider>();
    const Ref<JovAbstractPlayer> entity = collider ? collider->Entity() : nullptr;
    // An entity without an owner counts as no enemy.
    return entity && entity->Owner && !entity->Owner->IsHostTeamReal ? entity : nullptr;
}

// Whoever sits in a vehicle is passed over, and the driven vehicle can be locked in his place; in
// titan mode no vehicle counts.
bool IsWorthALock(const Ref<JovAbstractPlayer>& enemy) {
    if (!enemy) return false;
    if (enemy->IsVehicle()) {
        const Shared<FightVehiclePM> vehicle = JovUtility::GetVehiclePm(enemy->entityUid);
        return !JovUtility::IsTitanMode() && vehicle && vehicle->vehicleState == E_VEHICLE_ST_IN_DRIVEN;
    }
    const EPlayerState state = enemy->playerState();
    return state != E_PLAYER_ST_DEAD && state != E_PLAYER_ST_DYING && !JovUtility::IsInVehicle(enemy->entityUid);
}

} // namespace

void LockTargetMode::LockTarget(const Ref<GameObject>& newTarget) {
    if (lockFreezeTime > 0) return;
    target = newTarget;
    OnTargetChanged();
}

void LockTargetMode::Freeze(float seconds) {
    // Must come before the time is set, or LockTarget would return at once and the old target
    // would stay through the freeze.
    LockTarget({});
    lockFreezeTime = seconds;
}

bool LockTargetMode::CanLockTarget(const GameObject& object) const {
    const Ref<JovAbstractPlayer> host = JovUtility::GetHostEntity();
    const JovBaseHotWeapon* firearm = host ? host->WeaponModule().GetCurrentFirearm() : nullptr;
    if (!firearm) return false;
    // Measured from the muzzle, not the camera; exactly at mfLockRange is already too far.
    return glm::distance(host->playerController()->muzzlePos(), object.Position()) < firearm->WeaponAttr().mfLockRange;
}

Ref<GameObject> LockTargetMode::GetFirstOuterHit() const {
    static const int32_t outerLock = Layers::Find("OuterLock");
    const GameObject& eye = battleCamera.Object();
    // The hits are walked until one qualifies, so a dead enemy or a team mate in front does not
    // hide a valid target behind him.
    for (const Hit& hit : Physics::CastRayAll(eye.Position(), eye.Forward(), CameraUtility::DefaultHitDistance,
                                              LayerMaskCache::GetLayerMask(ELayerMaskType::LockHit))) {
        GameObject& object = hit.collider->Object();
        if (object.Layer() == outerLock && CanLockTarget(object) && IsWorthALock(EnemyBehind(object))) return &object;
    }
    return {};
}

Ref<GameObject> LockTargetMode::GetFirstInnerHit() const {
    const GameObject& eye = battleCamera.Object();
    const std::optional<Hit> hit = Physics::CastRay(eye.Position(), eye.Forward(), CameraUtility::DefaultHitDistance,
                                                    LayerMaskCache::GetLayerMask(ELayerMaskType::RemoteAccurateHit));
    const Ref<JovAbstractPlayer> enemy = hit ? EnemyBehind(hit->collider->Object()) : nullptr;
    // The result is the object of the enemy's first collider, whichever of his colliders was hit.
    return enemy && enemy->Colliders()[0] ? &enemy->Colliders()[0]->Object() : nullptr;
}

bool LockTargetMode::IsInSight(Vec3 place) const {
    const Vec3 onScreen = battleCamera.camera->WorldToScreen(place);
    // A point behind the camera can still project into the picture, so its depth is tested as
    // well.
    if (onScreen.z <= 0 || !battleCamera.camera->Pixels().Contains({onScreen.x, onScreen.y})) return false;
    const Vec3 eye = battleCamera.Object().Position();
    return !Physics::CastRay(eye, place - eye, glm::distance(eye, place),
                             LayerMaskCache::GetLayerMask(ELayerMaskType::LockCheck));
}

void LockTargetMode::CheckCurTarget() {
    if (!target) return;
    const Vec3 place = target->Position();
    // IsInSight comes last, so its ray is cast only when the other tests have passed.
    const bool holds = IsWorthALock(EnemyBehind(*target)) && CanLockTarget(*target) &&
                       glm::distance(battleCamera.AttachedTarget()->Position(), place) >= minDist && IsInSight(place);
    if (!holds) LockTarget({});
}

} // namespace varno
