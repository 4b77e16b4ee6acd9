/*
 * Puts riders into a seat and finds them a place to get out. OnEnter first asks the present
 * occupant to leave, then offers the seat to the newcomer's activity. The activity calls back
 * through ActorControllerEnter and ActorControllerExit, which switch collisions between rider and
 * vehicle off and on. _linkEntity is only read in these methods, never written, so the occupant
 * changes elsewhere.
 */
#include "battle/vehicle/ActionPoint.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/player/JovPlayerManager.h"
#include "core/objects/LayerMaskCache.h"
#include "engine/actor/ActorController.h"
#include "engine/physics/Physics.h"
#include "game/utility/FightMode.h"

#include <limits>

namespace varno {

DESCRIBE(ActionPoint, Component) {
    fields("m_ActionType", &ActionPoint::m_ActionType);
    fields("points", &ActionPoint::points);
}

void ActionPoint::OnCreated() {
    // The pose as built is remembered, because OnEnter puts the seat back to it.
    _localPos = Object().LocalPosition();
    _localQuaterion = Object().LocalRotation();
}

// A titan is told from a car by the class of its body, not by a flag.
bool ActionPoint::IsOfTitan() const { return dynamic_cast<ActorEntityWrapper*>(Owner.Get()); }

void ActionPoint::OnEnter(const Ref<JovEntityWrapper>& linkEntity) {
    Object().SetLocalPosition(_localPos);
    Object().SetLocalRotation(_localQuaterion);
    // The pose has been restored by now even if the same body stays seated.
    if (linkEntity == _linkEntity) return;
    OnExit();

    JovBasePlayerActivity* rider = linkEntity ? JovBasePlayerActivity::Of(linkEntity->master()) : nullptr;
    // Somebody who already steers must get out first. Any answer but None means that he has not,
    // and the attempt ends.
    if (!rider || (rider->IsSteer() && rider->Ride_AbilityStopped(m_ActionType) != ActionID::None)) return;
    // Only a bot that has really taken the steering seat goes on: his vehicle is then simulated
    // here and driven by its AI.
    if (rider->Ride_AbilityStarted(*this) != ActionID::Stay || !Steers() || !linkEntity->IsAIController()) return;
    Owner->master()->SetSyncState(e_Local_Entity);
    Owner->EnableAI(true);
}

void ActionPoint::OnExit() {
    // A copy, so that the same body is still at hand after the call below, even if _linkEntity
    // changes during it.
    const Ref<JovEntityWrapper> body = _linkEntity;
    JovBasePlayerActivity* rider = body ? JovBasePlayerActivity::Of(body->master()) : nullptr;
    if (!rider || rider->Ride_AbilityStopped(m_ActionType) != ActionID::None) return;
    // A bot takes up his own life again.
    if (body->master()->playerState() != E_PLAYER_ST_DEAD) body->Reset();
}

ActionID ActionPoint::ActorControllerEnter(ActorEntityWrapper& actor) {
    IgnoreOwner(actor, true);
    return ActionID::Enter;
}

ActionID ActionPoint::ActorControllerExit(ActorEntityWrapper& actor) {
    if (const Ref<ActorController>& controller = actor.ActorCtr()) {
        // The search comes before any change, so a refusal leaves position and collisions
        // untouched.
        const std::optional<Vec3> place = FindExit(*controller);
        // Somebody who is moved elsewhere needs no room here: his snapshots say where he stands.
        if (!place && actor.isLocal()) return ActionID::None;
        if (place) controller->SetPosition(*place);
    }
    // Collision returns after the move, so that somebody who was given a place is out of the
    // vehicle before the two can touch.
    IgnoreOwner(actor, false);
    return ActionID::Exit;
}

ActionID ActionPoint::CheckActorControllerExit(const Ref<JovEntityWrapper>& entity) const {
    // Only the present occupant can get a yes. One without a controller needs no room and may
    // leave.
    const auto* actor = entity == _linkEntity ? dynamic_cast<ActorEntityWrapper*>(entity.Get()) : nullptr;
    return actor && (!actor->ActorCtr() || FindExit(*actor->ActorCtr())) ? ActionID::Exit : ActionID::None;
}

std::optional<Vec3> ActionPoint::FindExit(const ActorController& actor) const {
    const Vec3 seatItself(0);
    // A seat without points offers its own position as the one way out.
    const auto waysOut = points.empty() ? std::span(&seatItself, 1) : std::span(points);
    // The point must stay a reference: its address is compared below to recognise the last one,
    // which a copy would never match.
    for (const Vec3& point : waysOut) {
        const Vec3 place = Object().PointToWorld(point);
        if (IsOfTitan() && IsBehindAWall(place)) continue;
        const bool hasRoom = !actor.TestOverlap(place, Quat(1, 0, 0, 0), 0.85f, ActorController::Swimming);
        // Beside a titan on a roof or a car on a bridge there may be nothing for a long way down.
        const bool hasChoice = &point != &waysOut.back();
        // The last point takes ground at greater depth. Of three points, the first two need it
        // less than 3 below, while the third accepts any distance short of the largest float.
        const float deepest = hasChoice ? 3 : std::numeric_limits<float>::max();
        if (hasRoom && actor.GroundDistance(place) < deepest) return place;
    }
    // In a titan match nothing keeps a pilot in a titan that is lost.
    const bool anywhere = IsOfTitan() && JovUtility::IsTitanMode();
    // The last point is given even though it has just failed the tests above. Elsewhere the answer
    // is none, and a local rider stays seated.
    return anywhere ? std::optional(Object().PointToWorld(waysOut.back())) : std::nullopt;
}

// Seen from the seat.
bool ActionPoint::IsBehindAWall(Vec3 place) const {
    constexpr uint32_t walls = LayerMaskCache::GetLayerMask(ELayerMaskType::CameraObstruct);
    // Lifted by Up like the far end, so the ray runs above the floor at both ends.
    const Vec3 seat = Object().Position() + Up;
    return Physics::CastRay(seat, place + Up - seat, glm::distance(place + Up, seat), walls, false).has_value();
}

void ActionPoint::IgnoreOwner(const ActorEntityWrapper& actor, bool ignored) const {
    if (!Owner) return;
    const JovPlayerManager& players = JovPlayerManager::instance();
    // Every pair has to be named, as the physics ignores one collider against one other.
    for (const Ref<Collider>& ofOwner : players.GetPlayerCollides(Owner->MasterID())) {
        for (const Ref<Collider>& ofActor : players.GetPlayerCollides(actor.MasterID())) {
            if (ofOwner && ofActor) Physics::Ignore(*ofOwner, *ofActor, ignored);
        }
    }
    if (!actor.ActorCtr()) return;
    // The controller keeps its own list of what it passes through, apart from the pairs above.
    // Triggers are left out of it.
    for (const Ref<Collider>& solid : Owner->Colliders()) {
        if (solid && !solid->Trigger()) actor.ActorCtr()->IgnoreCollision(*solid, ignored);
    }
}

} // namespace varno
