/*
 * Works out the posture a figure has to show, feeds its animator and runs the states on its
 * object. Init collects the animator and the states and subscribes to the events that lead back to
 * UpdatePlayerState. After that OnFrame advances the states, eases the inputs towards their
 * targets and, once the animator can take them, replays the integers kept from before. The setters
 * write only while Ready holds, so the cache is what carries posture and weapon values over a
 * hidden spell.
 */
#include "battle/handler/JovAnimatorHandler.h"

#include "battle/entity/JovAbstractPlayer.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovBasePlayerActivity.h"
#include "battle/vehicle/ActionPoint.h"
#include "battle/vehicle/TorvaneMotorcycleController.h"
#include "core/events/EventID.h"
#include "core/events/EventManager.h"
#include "data/StaticDataManager.h"
#include "engine/animation/Animator.h"
#include "engine/base/Faults.h"
#include "engine/time/Time.h"
#include "game/utility/Fighters.h"
#include "protocol/models/RemoteFightPlayerPM.h"
#include "proxymodel/ProxyModelManager.h"

#include "economy_generated.h"

#include <algorithm>
#include <ranges>

namespace varno {

DESCRIBE(JovAnimatorHandler, Component) {}

namespace {

// A seat outranks the player's state: someone who steers a motorcycle is a MotorcycleDriver
// whatever the state says. Seats of a titan are passed over, so there the state decides.
JovAnimatorHandler::Posture PostureOf(int32_t state, const JovBasePlayerActivity& activity) {
    using enum JovAnimatorHandler::Posture;
    if (const Ref<ActionPoint> seat = activity.ActionPointer(); seat && !seat->IsOfTitan()) {
        const bool astride = dynamic_cast<TorvaneMotorcycleController*>(seat->Owner.Get());
        if (astride) return seat->Steers() ? MotorcycleDriver : MotorcyclePassenger;
        return seat->Steers() ? CarDriver : CarPassenger;
    }
    switch (state) {
    case E_PLAYER_ST_DEAD:
        return Dead;
    case E_PLAYER_ST_PARACHUTING:
        return Parachuting;
    case E_PLAYER_ST_DYING:
        return KnockedDown;
    case E_PLAYER_ST_SWIM:
        return Swimming;
    // States without a case of their own, such as falling, are shown by how he holds himself; if
    // he neither stands nor crouches he counts as prone.
    default:
        return activity.IsStand() ? Standing : activity.IsCrouch() ? Crouching : Prone;
    }
}

} // namespace

void JovAnimatorHandler::Init(JovEntityHandler& handler) {
    entityHandler = &handler;
    if (handler.ActorModel()) animator = handler.ActorModel()->Get<engine::Animator>();
    if (animator) LoadController();
    for (const Ref<JovEntityState>& state : Object().GetAll<JovEntityState>()) {
        state->Init();
        // The order in which the states stand on the object becomes their rank: the first of a
        // track is its fallback, and later ones are asked before earlier ones.
        tracks[state->TrackIndex()].push_back(state);
    }
    ListenToPosture();
    // The events report changes only, so the posture he has at the start must be fetched here. If
    // the animator is not ready yet, the value waits in the cache.
    UpdatePlayerState();
}

void JovAnimatorHandler::LoadController() {
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(entityHandler->MasterUid());
    male = StaticDataManager::instance().getAgent(record->rid)->Gender() == 0;
    animator->SetController(male ? "AnimatorControllerMan" : "AnimatorControllerWoman");
    if (entityHandler->IsHost()) animator->culling = engine::Animator::Culling::Always;
}

void JovAnimatorHandler::ListenToPosture() {
    subscriptions.Listen(EventID::Actor_TotalMotionState_Changed, this, &JovAnimatorHandler::OnChangeOf);
    subscriptions.Listen(EventID::Actor_VehicleState_Update, this,
                         [this](int32_t uid, int32_t, bool, ESeatChange) { OnChangeOf(uid); });
    // The first cursor is taken as the uid of the player whose state changed; a change without
    // cursors is ignored.
    subscriptions.Listen(ProxyModelIndex::FightScenePM_remotePlayers_playerState, this,
                         [this](const ProxyModelUpdateEvent& change) {
                             if (!change.curs.empty()) OnChangeOf(change.curs[0]);
                         });
}

void JovAnimatorHandler::OnChangeOf(int32_t uid) {
    if (uid == entityHandler->MasterUid()) UpdatePlayerState();
}

// ---- Parameters

bool JovAnimatorHandler::Ready() const { return animator && animator->Ready() && Shown(); }

void JovAnimatorHandler::Set(FloatParameter parameter, float value) {
    if (Ready()) animator->SetFloat(parameter, value);
}

void JovAnimatorHandler::Set(IntParameter parameter, int32_t value) {
    // The cache is updated before Ready is asked, so a WeaponState of 2 set on a hidden figure is
    // written later. An integer that has no place in the cache, such as SkillId, is lost in that
    // case.
    const auto kept = std::ranges::find(cache, parameter, &Kept::parameter);
    if (kept != cache.end()) kept->value = value;
    if (Ready()) animator->SetInt(parameter, value);
}

void JovAnimatorHandler::Set(BoolParameter parameter, bool value) {
    if (Ready()) animator->SetBool(parameter, value);
}

void JovAnimatorHandler::Fire(Trigger trigger) {
    if (Ready()) animator->SetTrigger(trigger);
}

void JovAnimatorHandler::SetYawValue(float value) {
    if (Ready()) Approach(Yaw, value, 2 * defaultDampTime);
}

void JovAnimatorHandler::Approach(FloatParameter parameter, float target, float dampTime) {
    // Reads the animator without asking Ready, so callers must have done that. Differences up to
    // 0.0001 count as arrived and cause no further writes.
    if (std::abs(target - animator->Float(parameter)) > 0.0001f) {
        animator->SetFloat(parameter, target, dampTime, Time::Delta());
    }
}

void JovAnimatorHandler::UpdatePlayerState() {
    // In the frame in which a match is left, its server may still have something to say.
    if (!entityHandler || !entityHandler->Master() || !entityHandler->Activity()) return;
    const Shared<RemoteFightPlayerPM> record = JovUtility::GetPlayerPm(entityHandler->MasterUid());
    if (!record) return;
    // Of the host the server knows only what he has told it: he would walk on a while in the pose of his parachute.
    const int32_t state = entityHandler->IsHost() ? entityHandler->Master()->playerState() : record->playerState;
    const Posture posture = PostureOf(state, *entityHandler->Activity());
    // Keeps UpdatePosture from firing again for a posture the animator already has. While it is
    // not ready the comparison is skipped, and Set below still stores the posture in the cache.
    if (Ready() && animator->Int(PostureState) == posture) return;
    Set(PostureState, posture);
    Fire(UpdatePosture);
}

void JovAnimatorHandler::ApplyCache() {
    // Writes straight to the animator, so it may run only after Ready has been checked, as OnFrame
    // does.
    for (const Kept& kept : cache) animator->SetInt(kept.parameter, kept.value);
    Fire(UpdateWeapon);
    UpdatePlayerState();
    // Needed although UpdatePlayerState can fire it too: the loop has just written the posture, so
    // an unchanged one makes that call return before its trigger.
    Fire(UpdatePosture);
}

void JovAnimatorHandler::OnFrame() {
    if (!entityHandler || !entityHandler->Master()) return;
    // Stands before the Ready check, so that states go on running while the animator cannot take
    // values.
    UpdateState(Time::Delta());
    if (!Ready()) return;
    Approach(ForwardInput, forwardInput, defaultDampTime);
    Approach(HorizontalInput, horizontalInput, defaultDampTime);
    // Others are asked for their view only now and then, and would nod in jerks.
    Approach(Pitch, pitch, entityHandler->IsHost() ? defaultDampTime / 4 : 2 * defaultDampTime);
    Set(IsAim, entityHandler->IsAim());
    // The flag is cleared only here, behind the Ready check; until then the replay stays pending.
    if (std::exchange(applyCache, false)) ApplyCache();
}

// ---- States

void JovAnimatorHandler::ReportMissing(const engine::Class& state) const {
    engine::Faults::Report("'{}' has no {}", Object().Name(), state.Name());
}

void JovAnimatorHandler::UpdateState(float deltaTime) {
    for (const auto& track : tracks) {
        // Becomes the highest running state of the track. With A, B and C in rising order and only
        // B running, C and B are given null and A is given B.
        const JovEntityState* top = nullptr;
        for (const Ref<JovEntityState>& state : track | std::views::reverse) {
            if (state->UpdateState(deltaTime, top) == JovEntityState::ESubState::Start && !top) top = state.Get();
        }
        // With nothing running, the track falls back to its lowest state. An empty track has none
        // and is left alone.
        if (!top && !track.empty()) track.front()->StartState();
    }
}

JovEntityState* JovAnimatorHandler::GetTopState(JovEntityState::Track track) const {
    // Searches from the highest rank down, so the first running state is the answer. A track out
    // of range makes at() throw.
    for (const Ref<JovEntityState>& state : tracks.at(track) | std::views::reverse) {
        if (state->State() == JovEntityState::ESubState::Start) return state.Get();
    }
    return nullptr;
}

} // namespace varno
