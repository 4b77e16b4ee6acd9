/*
 * Adjusts the player, the camera and the ownership of a titan when he takes or leaves a seat.
 * OnSeated and OnGotOut mirror each other through ClaimTitan, and UpdateInSeat watches in between
 * whether he has died.
 */
#include "battle/movement/JovTPCPlayerActivity.h"

#include "battle/EBattleSceneMsgType.h"
#include "battle/actor/JovEntityWrapper.h"
#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/Body.h"
#include "battle/player/JovPlayerHandle.h"
#include "battle/vehicle/ActionPoint.h"
#include "core/events/EventManager.h"
#include "engine/actor/ActorController.h"
#include "game/utility/FightMode.h"
#include "view/camera/CameraSystem.h"

namespace varno {

namespace {

// The titan that he sits in counts as himself.
void ClaimTitan(const ActionPoint& seat, bool isHis) {
    const Ref<JovPlayerHandle> titan = seat.IsOfTitan() ? seat.Owner->master()->Owner : nullptr;
    if (titan) titan->isHost = isHis;
    if (isHis) EventManager::instance().BroadCast(EventID::BattleTitanSceneNotify, ETitanSceneMsgType::TitanSummon);
}

} // namespace

void JovTPCPlayerActivity::OnSeated(ActionPoint& seat) {
    // Neither a jump nor a crawl goes on in a seat.
    const EPlayerState state = m_master.playerState();
    if (state == E_PLAYER_ST_RISING || state == E_PLAYER_ST_FALLING) m_master.SetPlayerState(E_PLAYER_ST_STAND);
    Stand();
    // His posture is already put right by now, so that holds for a seat without an owner too.
    if (!seat.Owner) return;
    ClaimTitan(seat, true);
    if (!JovUtility::IsTitanMode()) CameraSystem::instance().Attach(*seat.Owner->master());
}

void JovTPCPlayerActivity::OnGotOut(ActionPoint& seat) {
    if (_Controller) TakeShape(*_Controller, m_master.playerState());
    Place(entityPosition());
    if (!seat.Owner) return;
    ClaimTitan(seat, false);
    CameraSystem::instance().Attach(m_master);
    // He keeps the speed of what he leaves. An impulse is mass times velocity: at 10 m/s and a
    // mass of 70 it is 700, which gives the body 10 m/s again.
    const Vec3 velocity = seat.Owner->master()->entityActivity().currentVelocity();
    if (_Controller && velocity != Vec3(0)) _Controller->AddImpulse(velocity * _Controller->mass);
}

void JovTPCPlayerActivity::UpdateInSeat() {
    // A dead rider is taken off the seat. For a living one the last state is kept up to date, so
    // that no stale one from before the ride is left behind.
    if (IsDead()) {
        Ride_AbilityStopped(ActionPointer()->m_ActionType);
    } else {
        _lastPlayerState = m_master.playerState();
    }
}

} // namespace varno
