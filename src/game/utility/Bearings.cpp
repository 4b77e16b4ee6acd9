/*
 * Works out where a player is and which way he looks from whatever carries him, and tests whether
 * the host's body has room for another pose. TryGetPlayerBearing chooses the source, and
 * GetPlayerPos and GetPlayerEuler run it and keep one half of the answer. The FromLocalPlayer
 * functions take another path: they go by the server's record of the host and know neither plane
 * nor camera. The room tests end in IsStuck, which changes the actor's layer mask for the length
 * of one query.
 */
#include "game/utility/Bearings.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/player/JovPlayerManager.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/values/BattleTuning.h"
#include "engine/actor/ActorController.h"
#include "engine/object/Layers.h"
#include "game/utility/Fighters.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "view/camera/CameraSystem.h"

#include <cmath>

namespace varno::JovUtility {

namespace {

Ref<GameObject> PlaneOfMatch() {
    return JovGameplayFramework::HasInstance() ? JovGameplayFramework::instance().AirplaneObject() : nullptr;
}

Ref<GameObject> BodyThatCarriesHost() {
    const Shared<RemoteFightPlayerPM> host = GetPlayerPm(GetHostPlayerId());
    if (!host) return {};
    // On foot he is found by his own uid, otherwise by that of his vehicle, through the same
    // lookup: host 7 in vehicle 900 gives the handle of 900.
    const Ref<JovPlayerHandle> carrier =
        JovPlayerManager::instance().GetPlayer(host->vehicleState != 0 ? host->vehicleUId : host->uid);
    return carrier && carrier->isValid() ? carrier->playerEntity()->cachedTrans() : nullptr;
}

Ref<ActorController> ControllerOfHandle(const JovPlayerHandle& player) {
    const auto* body = dynamic_cast<ActorEntityWrapper*>(player.entityWrapper().Get());
    return body ? body->ActorCtr() : nullptr;
}

// Two who have landed on one spot stand in each other, and neither is to wait until the other goes.
bool IsStuck(ActorController& actor, Quat rotation, float radiusScale, int32_t posture) {
    static const uint32_t others = Layers::Mask({"RemoteBody"});
    // The old mask is kept here and put back below, so nothing may return in between, or the actor
    // would keep the wider mask after the test.
    const uint32_t passed = std::exchange(actor.passedLayers, actor.passedLayers | others);
    const bool isStuck = actor.TestOverlap(actor.Object().Position(), rotation, radiusScale, posture);
    actor.passedLayers = passed;
    return isStuck;
}

} // namespace

EActorPosType TryGetPlayerBearing(const Ref<JovAbstractPlayer>& player, Vec3& position, Vec3& euler) {
    // Cleared before the first return, because GetPlayerPos and GetPlayerEuler ignore the result
    // and must hand out zero for None.
    position = euler = Vec3(0);
    if (!player || !player->cachedTrans()) return EActorPosType::None;

    const Ref<GameObject> plane = player->gameState == E_PLAYER_GS_NOT_SPAWNED ? PlaneOfMatch() : nullptr;
    position = (plane ? plane : player->cachedTrans())->Position();
    // On the plane his own angles are added to the plane's, axis by axis and without wrapping: yaw
    // 30 on a plane at 90 gives 120, and 300 gives 390.
    euler = player->cachedTrans()->Euler() + (plane ? plane->Euler() : Vec3(0));
    const Ref<ActionPoint> seat = player->playerController() ? player->playerController()->actionPointer : nullptr;
    // A seat overrides both the plane and his own transform; the return below tests it first for
    // the same reason.
    if (seat && seat->Owner) {
        position = seat->Owner->Object().Position();
        euler = seat->Owner->Object().Euler();
    }
    // Must come after the seat, so that the camera's angles win in a vehicle too. Position and
    // returned type stay as they were.
    if (player->entityUid == GetHostPlayerId() && CameraSystem::HasInstance()) {
        euler = CameraSystem::instance().EulerAngles();
    }
    if (seat && seat->Owner) return seat->IsOfTitan() ? EActorPosType::Titan : EActorPosType::Vehicle;
    return plane ? EActorPosType::Plain : EActorPosType::Actor;
}

Vec3 GetPlayerPos(const Ref<JovAbstractPlayer>& player) {
    Vec3 position, euler;
    TryGetPlayerBearing(player, position, euler);
    return position;
}

Vec3 GetPlayerEuler(const Ref<JovAbstractPlayer>& player) {
    Vec3 position, euler;
    TryGetPlayerBearing(player, position, euler);
    return euler;
}

Vec3 GetPosFromLocalPlayer() {
    const Ref<GameObject> body = BodyThatCarriesHost();
    return body ? body->Position() : Vec3(0);
}

Vec3 GetForwardFromLocalPlayer() {
    const Ref<GameObject> body = BodyThatCarriesHost();
    return body ? body->Forward() : Vec3(0);
}

float GetDistanceFromLocalPlayer(Vec3 position) { return glm::distance(GetPosFromLocalPlayer(), position); }
// The sign of dist does not matter and the limit itself is outside: at 5 metres both 5 and -5 give
// false. While the host has no body, the distance is measured from the origin.
bool CheckDistance(Vec3 position, float dist) { return GetDistanceFromLocalPlayer(position) < std::abs(dist); }

// ---- Room for the host's body

bool CheckDesiredPositionGrovable(Vec3 position, Vec3 fw, float radiusScale) {
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    if (!host) return false;
    const Ref<ActorController> actor = ControllerOfHandle(*host);
    // With no actor to test, nothing speaks against lying down; a missing host has already given
    // false.
    if (!actor) return true;
    if (!actor->IsGrounded() || actor->GroundSlope() >= actor->slopeLimit) return false;

    const Vec3 along = ProjectOnPlane(fw, actor->GroundNormal());
    // The direction follows the slope, so this looks at the height one body radius ahead: if it
    // falls by 0.5 per unit and the radius is 0.4, the point is 0.2 lower than position.
    if ((position + along * actor->overlapRadius).y < c_swim_height) return false;
    const Quat lying = LookRotation(along, actor->GroundNormal());
    return !IsStuck(*actor, lying, radiusScale, ActorController::Prone);
}

bool CheckLocalPlayerGrovable() {
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    const Ref<JovAbstractActivity> activity = host ? host->entityActivity() : nullptr;
    return activity && CheckDesiredPositionGrovable(activity->entityPosition(), activity->entityForward(), 0.75f);
}

bool CheckCharacterControllerStuck(int32_t bodyLayers, float radiusScale) {
    const Ref<JovPlayerHandle>& host = JovPlayerManager::instance().HostPlayer();
    if (!host || !host->isValid()) return false;
    const Ref<ActorController> actor = ControllerOfHandle(*host);
    // A missing actor counts as stuck here, while a missing or invalid host does not.
    return !actor || IsStuck(*actor, actor->Object().Rotation(), radiusScale, bodyLayers);
}

} // namespace varno::JovUtility
