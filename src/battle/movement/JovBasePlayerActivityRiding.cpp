/*
 * Puts a person into a seat and takes him out, keeping the link between body and ActionPoint the
 * same on both sides. Whether he rides is read from the body's actionPointer. Ride_AbilityStarted
 * links the two, hangs the body under the seat, then tells the vehicle, the subclass and the bus.
 * Ride_AbilityStopped undoes this, wholly when he gets out, and just the links when he moves to
 * another seat.
 */
#include "battle/movement/JovBasePlayerActivity.h"

#include "battle/actor/ActorEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/events/EventManager.h"
#include "engine/actor/ActorController.h"
#include "game/utility/Teams.h"

#include <algorithm>

namespace varno {

namespace {

void TellOfSeat(int32_t uid, const ActionPoint& seat, ESeatChange change) {
    if (!seat.Owner) return;
    EventManager::instance().BroadCast(EventID::Actor_VehicleState_Update, uid, seat.Owner->MasterID(),
                                       seat.IsOfTitan(), change);
}

// Nobody aims at what a team mate sits in.
void ShowWhose(const JovEntityWrapper& vehicle) {
    // Goes by the seats as they are linked now, so both callers change _linkEntity first.
    const Ref<JovPlayerHandle> handle = vehicle.master() ? vehicle.master()->Owner : nullptr;
    if (!handle) return;
    handle->IsHostTeamReal = std::ranges::any_of(vehicle.LinkPoints(), [](const Ref<ActionPoint>& seat) {
        return seat->_linkEntity && JovUtility::IsHostTeam(seat->_linkEntity->MasterID());
    });
}

void HangUnder(ActorEntityWrapper& body, ActionPoint& seat) {
    if (const Ref<ActorController>& actor = body.ActorCtr()) {
        actor->useTransformPosition = actor->useTransformRotation = true;
        actor->bodyShapeMask = ActorController::Seated;
    }
    // The parent comes first, as the zeros are meant against the seat and not the world.
    body.Object().SetParent(&seat.Object());
    body.Object().SetLocalPosition({});
    body.Object().SetLocalEuler({});
    body.Object().SetLocalScale(Vec3(1));
}

// Upright, however the vehicle lies.
void SetFree(ActorEntityWrapper& body) {
    body.Object().SetParent(nullptr);
    body.Object().SetEuler({0, body.Object().Euler().y, 0});
    body.Object().SetLocalScale(Vec3(1));
    if (const Ref<ActorController>& actor = body.ActorCtr()) {
        // A body that is not local keeps both settings that HangUnder gave it.
        actor->useTransformPosition = actor->useTransformRotation = !body.isLocal();
        actor->bodyShapeMask = ActorController::Standing;
    }
}

} // namespace

JovBasePlayerActivity* JovBasePlayerActivity::Of(const Ref<JovAbstractPlayer>& entity) {
    return entity ? dynamic_cast<JovBasePlayerActivity*>(&entity->entityActivity()) : nullptr;
}

Ref<ActionPoint> JovBasePlayerActivity::ActionPointer() const {
    return entityWrapper() ? entityWrapper()->actionPointer : nullptr;
}

bool JovBasePlayerActivity::IsSteer() const { return bool(ActionPointer()); }

bool JovBasePlayerActivity::IsDriver() const { return IsSteer() && ActionPointer()->Steers(); }

bool JovBasePlayerActivity::IsSeatTitan() const { return IsSteer() && ActionPointer()->IsOfTitan(); }

ActionID JovBasePlayerActivity::Ride_AbilityStarted(ActionPoint& point) {
    auto* body = dynamic_cast<ActorEntityWrapper*>(entityWrapper().Get());
    // Nothing is touched here: one who sits already is told Stay, one without such a body None.
    if (IsSteer() || !body) return ActionType();

    point.ActorControllerEnter(*body);
    // From here on IsSteer() is true, which the calls below already see.
    body->actionPointer = &point;
    point._linkEntity = body;
    StopAim();
    // A bot would walk on in his seat.
    body->EnableAI(false);
    HangUnder(*body, point);
    if (point.Owner) ShowWhose(*point.Owner);
    if (point.Steers() && point.Owner) point.Owner->EnableSteer(*body);
    OnSeated(point);
    TellOfSeat(m_master.entityUid, point, point.Steers() ? ESeatChange::Drives : ESeatChange::Sits);
    return ActionID::Stay;
}

ActionID JovBasePlayerActivity::Ride_AbilityStopped(int32_t to_outside) {
    // Fetched before the links are cut, since ActionPointer() finds nothing afterwards.
    const Ref<ActionPoint> seat = ActionPointer();
    if (!seat) return ActionID::None;
    // Ride_AbilityStarted seats no other type of body, which the cast relies on.
    auto& body = static_cast<ActorEntityWrapper&>(*entityWrapper());
    const bool getsOut = to_outside == seat->m_ActionType;
    // When the exit is refused, this returns before any link is cut.
    if (getsOut && seat->ActorControllerExit(body) != ActionID::Exit) return ActionID::Stay;

    if (seat->Steers() && seat->Owner) seat->Owner->DisableSteer(body);
    seat->_linkEntity = nullptr;
    body.actionPointer = nullptr;
    if (seat->Owner) ShowWhose(*seat->Owner);
    // One who just moves over still hangs under the old seat until the next HangUnder, and
    // OnGotOut is not called for him.
    if (getsOut) {
        SetFree(body);
        OnGotOut(*seat);
        if (!IsDead()) m_master.WeaponModule().Deploy();
    }
    TellOfSeat(m_master.entityUid, *seat, ESeatChange::HasLeft);
    return ActionID::None;
}

} // namespace varno
