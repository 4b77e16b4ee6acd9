/*
 * Turns what the controls ask for into local events, or for aiming into direct calls on the
 * activity. The two Submit helpers make an event and hand it to JovLocalEventService; postures
 * first go through a check for room. Notices and broadcasts are meant for the player of this
 * device, so they are held back for other entities.
 */
#include "game/commands/JovCommoncmdExtend.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "engine/actor/ActorController.h"
#include "game/commands/JovLocalEventService.h"
#include "game/commands/WrongNotice.h"
#include "game/utility/Bearings.h"
#include "game/utility/Fighters.h"

namespace varno::JovCommoncmdExtend {

namespace {

// A wall that the body only leans on must not keep it down.
constexpr float slimmer = 0.85f;

void Submit(JovAbstractPlayer& ent, EClientEvent id) {
    JovLocalEventService::SubmitLocalEvent(ent, JovClientEvent::New(id));
}

template<class T> void Submit(JovAbstractPlayer& ent, EClientEvent id, const Arg<T>& arg, T value) {
    Lent<JovClientEvent> e = JovClientEvent::New(id);
    e->Set(arg, value);
    JovLocalEventService::SubmitLocalEvent(ent, std::move(e));
}

// Null when the entity's activity is not a JovBasePlayerActivity; callers then do nothing.
JovBasePlayerActivity* PersonsActivity(JovAbstractPlayer& ent) {
    return dynamic_cast<JovBasePlayerActivity*>(&ent.entityActivity());
}

void TellThereIsNoRoom(JovAbstractPlayer& ent) {
    if (JovUtility::IsHostPlayer(&ent)) WrongNotice::UnableToAct();
}

// With room, the event goes out even if the body already has the posture. Without room nothing is
// sent, and the notice is spared when the posture is already taken, as nothing would change.
void TakePosture(JovAbstractPlayer& ent, EClientEvent id, ActorController::Posture posture, bool hasItAlready) {
    if (!JovUtility::CheckCharacterControllerStuck(posture, slimmer)) return Submit(ent, id);
    if (!hasItAlready) TellThereIsNoRoom(ent);
}

} // namespace

void SendMove(JovAbstractPlayer& ent, Vec2 dir) { Submit(ent, e_event_entity_move, EntityMoveArgs::dir, dir); }

void SendMoveState(JovAbstractPlayer& ent, EEntityMoveState state) {
    // Counts on the enum order in EClientEvent.h: Walk adds 0 and gives e_event_entity_walk,
    // Sprint adds 2 and gives e_event_entity_sprint.
    Submit(ent, static_cast<EClientEvent>(e_event_entity_walk + static_cast<int32_t>(state)));
}

void SendStand(JovAbstractPlayer& ent) {
    if (const JovBasePlayerActivity* activity = PersonsActivity(ent)) {
        TakePosture(ent, e_event_entity_stand, ActorController::Standing, activity->IsStand());
    }
}

void SendCrouch(JovAbstractPlayer& ent) {
    if (const JovBasePlayerActivity* activity = PersonsActivity(ent)) {
        TakePosture(ent, e_event_entity_crouch, ActorController::Crouching, activity->IsCrouch());
    }
}

void SendGrovel(JovAbstractPlayer& ent) {
    // This has its own check in place of TakePosture, and its notice does not depend on the
    // posture already held.
    if (!JovUtility::CheckLocalPlayerGrovable()) return TellThereIsNoRoom(ent);
    Submit(ent, e_event_entity_grovel);
}

void SendReloadWeapon(JovAbstractPlayer& ent, int32_t slotIndex) {
    if (JovUtility::IsHostPlayer(&ent)) EventManager::instance().BroadCast(EventID::EVT_RELOAD);
    Submit(ent, e_event_entity_reload, EntityReloadArgs::slot, slotIndex);
}

void SendRush(JovAbstractPlayer& ent, bool flag) {
    Submit(ent, e_event_entity_parachute_swoop, EntityFlagArgs::flag, flag);
    // Ending the swoop submits the event with false but broadcasts nothing.
    if (flag && ent.entityUid == JovUtility::GetHostPlayerId()) {
        EventManager::instance().BroadCast(EventID::EVT_PARACHUTE_SWOOP);
    }
}

void SendAim(JovAbstractPlayer& ent, bool flag) {
    if (JovBasePlayerActivity* activity = PersonsActivity(ent)) activity->SetIsAim(flag);
}

void SendAimScope(JovAbstractPlayer& ent, bool flag) {
    if (JovBasePlayerActivity* activity = PersonsActivity(ent)) activity->SetIsAimScope(flag);
}

void SendPhyScope(JovAbstractPlayer& ent, bool flag) {
    if (JovBasePlayerActivity* activity = PersonsActivity(ent)) activity->SetIsPhyScope(flag);
}

} // namespace varno::JovCommoncmdExtend
