/*
 * Keeps the shared list of targets, and tells whether one can be fought, where to aim at it and
 * whether it can be seen. A target joins the list with its first team and leaves it when turned
 * off or destroyed. The flag isRegistered mirrors membership, so a repeated call neither adds it
 * twice nor searches in vain. AimPoint needs a body, which IsWithinReach confirms.
 */
#include "battle/bots/TargetScript.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/physics/Physics.h"

namespace varno {

DESCRIBE(TargetScript, Component) {}

namespace {

// Each leaves when it is destroyed, so nothing of a battle stays.
std::vector<Ref<TargetScript>> registeredTargets;

} // namespace

const std::vector<Ref<TargetScript>>& TargetScript::All() { return registeredTargets; }

void TargetScript::SetNewTeam(int32_t newTeam) {
    myTeamID = newTeam;
    EnableTarget();
}

void TargetScript::EnableTarget() {
    if (myTeamID != noTeam && !std::exchange(isRegistered, true)) registeredTargets.push_back(this);
}

void TargetScript::DisableTarget() {
    if (!std::exchange(isRegistered, false)) return;
    std::erase_if(registeredTargets, [this](const Ref<TargetScript>& each) { return !each || each.Get() == this; });
}

bool TargetScript::IsHuman() const { return targetObject && !targetObject->IsVehicle(); }

bool TargetScript::IsWithinReach() const {
    if (!isRegistered || !targetObject || !targetObject->master()) return false;
    const JovAbstractPlayer& master = *targetObject->master();
    if (master.isSleep()) return false;
    // For a vehicle, being registered, having a master and being awake is enough; the states below
    // concern pilots.
    if (!IsHuman()) return true;
    const EPlayerState state = master.playerState();
    return master.gameState == E_PLAYER_GS_IN_GAME && state != E_PLAYER_ST_DEAD && state != E_PLAYER_ST_PARACHUTING;
}

// The muzzle goes down with the posture, and the chest is a little below it. In a seat he sinks down.
Vec3 TargetScript::AimPoint() const {
    constexpr float depthOfSeats = 0.5f;
    // A pilot's muzzle 1.5 above his feet gives a height of 1.2, or 0.7 in a seat.
    float height = IsHuman() ? targetObject->muzzleOffset().y * 0.8f : targetObject->height() / 2;
    if (targetObject->actionPointer) height -= depthOfSeats;
    return targetObject->footPosition() + Up * height;
}

bool TargetScript::IsVisibleFrom(Vec3 eye) const {
    static const uint32_t blinds =
        (LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct) | Layers::Mask({"BlockLock"}));
    const Vec3 way = AimPoint() - eye;
    // The ray ends at the aim point, so what stands behind the target does not hide it.
    return !Physics::CastRay(eye, Normalize(way), glm::length(way), blinds);
}

} // namespace varno
