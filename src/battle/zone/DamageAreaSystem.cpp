/*
 * Turns the zone data of the scene model into circles and broadcasts them to the maps. A poison
 * step comes from the model or as a ready shape in an event; both ways end in
 * RefreshPoisonStepFromAreamEx, which stores the step and halts the movement. The start flag or a
 * sync then sets it going, and Update moves the poison circle in place until it meets the safe
 * one.
 */
#include "battle/zone/DamageAreaSystem.h"

#include "battle/BattleEvents.h"
#include "core/events/EventManager.h"
#include "core/values/GlobalDefine.h"
#include "data/StaticDataManager.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "battle_generated.h"
#include "varno_pb.pb.h"

namespace varno {

void DamageAreaSystem::Init() {
    using Self = DamageAreaSystem;
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_safeZoneStep, this, &Self::RefreshPoisonStep);
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_safeZoneShrinkStart, this, &Self::RefreshPoisonStartFlag);
    subscriptions.Listen(ProxyModelIndex::VarnoScenePM_safeZoneSync, this, &Self::OnRecvSafeAreaSync);
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_bombZoneStep, this, &Self::RefreshBombStep);
    subscriptions.Listen(ProxyModelIndex::VarnoScenePM_bombDamageEvent, this, &Self::RefreshBombStep);
    subscriptions.Listen(EventID::AreaCircle_RequestUpdate, this, &Self::OnAreaCircleRequestUpdate);
    subscriptions.Listen(EventID::AreaCircle_UpdateFromAreaShapeEx, this, &Self::RefreshPoisonStepFromAreamEx);
    RefreshPoisonStep();
}

void DamageAreaSystem::Update() {
    if (!isStartShrink) return;
    // The server's time is the base and the stopwatch adds what has passed since: with 12 and a
    // count of 1500 the progress is asked for 13.5.
    const float progress =
        step.ProgressAfter(step.serverElapsedTime + static_cast<float>(m_timer.ElapsedTime()) / 1000);
    poisonAreaCircle->Lerp(step.poison, step.safe, progress);
    // At the end the circle takes the safe one's exact values, and the cleared flag makes later
    // frames return at once.
    if (progress < 1) return;
    *poisonAreaCircle = step.safe;
    isStartShrink = false;
    m_timer.Stop();
}

void DamageAreaSystem::RefreshPoisonStep() {
    // Step zero has no shape to show, so the stored step and its circles stay untouched.
    if (Models().VarnoScenePM()->safeZoneStep->safezonestep() == 0) {
        return EventManager::instance().BroadCast(EventID::AreaCircle_Poison_Init);
    }
    if (std::optional<AreaShapeEx> shape = AreaShapeEx::Current()) RefreshPoisonStepFromAreamEx(&*shape);
}

void DamageAreaSystem::RefreshPoisonStepFromAreamEx(AreaShapeEx* shape) {
    // The shape must not be null. It is copied, so the sender's may be gone after the call.
    step = *shape;
    *safeAreaCircle = step.safe;
    *preSafeAreaCircle = step.poison;
    // A step received halfway puts the edge where it already is, not back at its beginning.
    poisonAreaCircle->Lerp(step.poison, step.safe, step.ProgressAfter(step.serverElapsedTime));
    isStartShrink = false;
    m_timer.Reset();

    EventManager& events = EventManager::instance();
    events.BroadCast(EventID::AreaCircle_Poison_Update, poisonAreaCircle, safeAreaCircle, preSafeAreaCircle);
    // Sent as a share of the land's size: the middle of the land is 0.5.
    events.BroadCast(EventID::BattleMap_SafeSignal_Draw, step.safe.position / GlobalDefine::SceneLandSize);
    events.BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, false, step.intervalTime);
}

void DamageAreaSystem::RefreshPoisonStartFlag() {
    // While the zone shrinks, listeners get true with stepTime; before that, false with
    // intervalTime, or nothing if there is no wait.
    isStartShrink = Models().VarnoScenePM()->safeZoneShrinkStart;
    if (isStartShrink) {
        m_timer.Start();
        EventManager::instance().BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, true, step.stepTime());
    } else if (step.intervalTime > 0) {
        EventManager::instance().BroadCast(EventID::AreaCircle_Poison_StartFlagUpdate, false, step.intervalTime);
    }
}

void DamageAreaSystem::OnRecvSafeAreaSync() {
    const std::optional<float> elapsed = AreaShapeEx::SyncedTime();
    if (!elapsed) return;
    step.serverElapsedTime = *elapsed;
    // The count has to begin again with the new base. With base 10, 3 seconds counted and a sync
    // to 13, it would otherwise go on from 16.
    m_timer.Reset();
    m_timer.Start();
    isStartShrink = true;
}

void DamageAreaSystem::OnAreaCircleRequestUpdate() {
    // The step goes first because it clears the shrinking flag, which the next call sets again
    // from the model.
    RefreshPoisonStep();
    RefreshPoisonStartFlag();
    RefreshBombStep();
}

void DamageAreaSystem::RefreshBombStep() {
    const pb::BombZoneDTO& zone = *Models().VarnoScenePM()->bombZoneStep;
    const Vec2 center(zone.bombzonecenterx(), zone.bombzonecentery());
    // The corner of the map stands for none.
    const bool isThere = center != Vec2(0) && std::isfinite(glm::length(center));
    *bombAreaCircle = {center,
                       static_cast<float>(StaticDataManager::instance().GetFightSceneConfig()->BombZoneRadius())};
    // Listeners get nullptr when there is no bomb zone, also for a centre that is not finite,
    // though the circle itself has been overwritten.
    EventManager::instance().BroadCast(EventID::AreaCircle_Bomb_Update, isThere ? bombAreaCircle : nullptr);
}

} // namespace varno
