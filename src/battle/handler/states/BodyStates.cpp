#include "battle/handler/states/BodyStates.h"

#include "battle/entity/JovAbstractActivity.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/entity/JovAbstractWeaponSystem.h"
#include "battle/handler/JovAnimEventNotifier.h"
#include "battle/handler/JovEntityHandler.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"

namespace varno {

DESCRIBE(JovMoveState, JovEntityState) {}
DESCRIBE(JovCrouchState, JovEntityState) {}
DESCRIBE(JovGrovelState, JovEntityState) {}
DESCRIBE(JovJumpState, JovEntityState) {}
DESCRIBE(JovFallState, JovEntityState) {}
DESCRIBE(JovSwimState, JovEntityState) {}
DESCRIBE(JovProstrateState, JovEntityState) {}
DESCRIBE(JovDeadState, JovEntityState) {}

namespace {

bool IsCarried(const JovEntityHandler& figure) { return figure.IsGround() || figure.IsSwiming(); }
float RiseOf(const JovEntityHandler& figure) { return figure.Master()->entityActivity().currentVelocity().y; }

} // namespace

bool PostureState::CanStartState() const { return (*entityHandler.*holds)(); }

JovCrouchState::JovCrouchState() : PostureState(&JovEntityHandler::IsCrouch) {}
JovGrovelState::JovGrovelState() : PostureState(&JovEntityHandler::IsGrovel) {}
// From a parachute he may fall into the water.
JovSwimState::JovSwimState() : PostureState(&JovEntityHandler::NeedsBothHands) {}
JovProstrateState::JovProstrateState() : PostureState(&JovEntityHandler::IsDying) {}

void JovSwimState::OnStartState() { Weapons().Holster(); }
void JovSwimState::OnStopState() { Weapons().Deploy(); }

bool JovJumpState::CanStartState() const { return !IsCarried(*entityHandler) && RiseOf(*entityHandler) > 0; }
bool JovJumpState::CanStopState() const { return IsCarried(*entityHandler) || RiseOf(*entityHandler) < 0; }

void JovFallState::Init() {
    JovEntityState::Init();
    subscriptions.Listen(EventID::Actor_AnimEvent_Notified, this, &JovFallState::OnAnimEventNotified);
}

bool JovFallState::CanStartState() const { return !IsCarried(*entityHandler) && RiseOf(*entityHandler) < 0; }
bool JovFallState::CanStopState() const { return IsCarried(*entityHandler); }

void JovFallState::OnAnimEventNotified(int32_t uid, EAnimEventID id) {
    if (uid == entityHandler->MasterUid() && id == EAnimEventID::Land) StopState();
}

} // namespace varno
