/*
 * Keeps a wall object, and the circle it stands on, in step with the server's zone stages. What
 * the models say is stored in mAreaEx, and PlaceWall blends its two circles by progress into the
 * edge, which the exposure test reads too. The wall moves while the stopwatch runs: a start or a
 * sync sets it going, and OnStep carries it to the end of the stage.
 */
#include "battle/zone/JovDamageArea.h"

#include "battle/BattleEvents.h"
#include "battle/zone/DamageAreaEffect.h"
#include "core/events/EventManager.h"
#include "core/events/StatisticsEvents.h"
#include "data/resource/ResourceManager.h"
#include "engine/base/Log.h"
#include "game/world/JovGameplayFramework.h"
#include "protocol/models/VarnoScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

namespace varno {

DESCRIBE(JovDamageArea, Component) {}

namespace {

constexpr Event<> shrinkingStarts[] = {EventID::EVT_P1_START_SHRINKING, EventID::EVT_P2_START_SHRINKING,
                                       EventID::EVT_P3_START_SHRINKING};
constexpr Event<> shrinkingEnds[] = {EventID::EVT_P1_END_SHRINKING, EventID::EVT_P2_END_SHRINKING,
                                     EventID::EVT_P3_END_SHRINKING};

void ReportStage(std::span<const Event<>> events, int32_t stage) {
    // Stages count from 1 and the arrays from 0: stage 3 sends the last event, while 0 and 4 send
    // none.
    if (stage < 1 || stage > std::ssize(events)) return;
    EventManager::instance().BroadCast(events[static_cast<size_t>(stage - 1)]);
}

} // namespace

void JovDamageArea::OnCreated() {
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_safeZoneStep, this, &JovDamageArea::OnRecvSafeAreaStep);
    subscriptions.Follow(ProxyModelIndex::VarnoScenePM_safeZoneShrinkStart, this, &JovDamageArea::OnRecvSafeAreaStart);
    subscriptions.Listen(ProxyModelIndex::VarnoScenePM_safeZoneSync, this, &JovDamageArea::OnRecvSafeAreaSync);
}

void JovDamageArea::OnFirstFrame() {
    if (const auto wall = ResourceManager::instance().GetPrefab("Exporter/Common/Effect/poisonRange")) {
        m_damageAreaEft = &wall->Clone(&Object());
    }
    // ForceSync places nothing while the models have no shape, so the new wall is set here once
    // from what mAreaEx holds.
    PlaceWall(0);
    ForceSync();
}

void JovDamageArea::ForceSync() {
    // The step must come first: the start is ignored while the stage is 0, and a step resets the
    // stopwatch that a start sets going.
    OnRecvSafeAreaStep();
    OnRecvSafeAreaStart();
}

EFirstCircleState JovDamageArea::getFirstCircleState() {
    const Ref<JovDamageArea> wall =
        JovGameplayFramework::HasInstance() ? JovGameplayFramework::instance().m_damageArea : nullptr;
    return wall ? wall->m_fcState : EFirstCircleState::E_FC_NA;
}

// ---- What the server says

void JovDamageArea::OnRecvSafeAreaStep() {
    const std::optional<AreaShapeEx> shape = AreaShapeEx::Current();
    if (!shape) return;
    // The server's clock is a little ahead of ours.
    if (m_timer.isStarted() && shape->stage != mAreaEx.stage) EndShrinking();
    // A stage still moving was ended above, before mAreaEx is overwritten, so that its end is
    // reported under its own number: if stage 3 arrives while 2 moves, the end of 2 is sent.
    m_timer.Reset();
    mAreaEx = *shape;
    m_fcState = mAreaEx.stage == 1 ? EFirstCircleState::E_FC_WAIT_SHRINKING : EFirstCircleState::E_FC_NA;
    // The wall may begin partly shrunk, if the server's time for this stage has already advanced.
    PlaceWall(mAreaEx.ProgressAfter(mAreaEx.serverElapsedTime));
}

void JovDamageArea::OnRecvSafeAreaStart() {
    if (mAreaEx.stage > 0 && Models().VarnoScenePM()->safeZoneShrinkStart) StartShrinking();
}

void JovDamageArea::OnRecvSafeAreaSync() {
    // A negative step is dropped silently; a missing time for any other is logged.
    if (Models().VarnoScenePM()->safeZoneSync->safezonestep() < 0) return;
    const std::optional<float> elapsed = AreaShapeEx::SyncedTime();
    if (!elapsed) return Log::Warning("SafeZoneSync step.");
    mAreaEx.serverElapsedTime = *elapsed;
    // The stopwatch counts from the time just stored, so it starts over. This also sets a standing
    // wall moving.
    MoveFromNowOn();
}

void JovDamageArea::SetAreaFromLocalDTO(const pb::SafeZoneStepDTO& record, float speed, float safeRadius,
                                        float poisonRadius) {
    // Stage 1 makes the exposure test count from now on. Members not named here, such as the
    // elapsed time, go back to their defaults.
    mAreaEx = {.stage = 1,
               .poison = {{record.poisonzonecenterx(), record.poisonzonecentery()}, poisonRadius},
               .safe = {{record.safezonecenterx(), record.safezonecentery()}, safeRadius},
               .speed = speed};
    PlaceWall(0);
    EventManager::instance().BroadCast(EventID::AreaCircle_UpdateFromAreaShapeEx, &mAreaEx);
}

// ---- The wall

void JovDamageArea::StartShrinking() {
    Log::Info("Start Shrinking Time: {:.3f}", mAreaEx.stepTime());
    if (mAreaEx.stage == 1) m_fcState = EFirstCircleState::E_FC_SHRINKING;
    ReportStage(shrinkingStarts, mAreaEx.stage);
    // A step with practically no duration is still reported as started, but the stopwatch is left
    // alone and the circles are logged.
    if (mAreaEx.stepTime() < 0.0001f) {
        return Log::Warning("PoisonRadius: {:.3f} Safe Radius: {:.3f} Speed: {:.3f}", mAreaEx.poison.radius,
                            mAreaEx.safe.radius, mAreaEx.speed);
    }
    MoveFromNowOn();
}

void JovDamageArea::MoveFromNowOn() {
    m_timer.Reset();
    m_timer.Start();
}

void JovDamageArea::OnStep() {
    if (!m_timer.isStarted()) return;
    const float progress =
        mAreaEx.ProgressAfter(mAreaEx.serverElapsedTime + static_cast<float>(m_timer.ElapsedTime()) / 1000);
    PlaceWall(progress);
    // The wall has been placed at its final circle by now. Ending stops the stopwatch, so the next
    // step returns early and the end is not reported again.
    if (progress >= 1) EndShrinking();
}

void JovDamageArea::EndShrinking() {
    m_timer.Stop();
    if (mAreaEx.stage == 1) m_fcState = EFirstCircleState::E_FC_NA;
    ReportStage(shrinkingEnds, mAreaEx.stage);
}

void JovDamageArea::PlaceWall(float progress) {
    // The edge is computed before the wall is looked for, so exposure works without a visible
    // wall.
    edge.Lerp(mAreaEx.poison, mAreaEx.safe, progress);
    if (!m_damageAreaEft) return;
    m_damageAreaEft->SetActive(edge.radius > 0);
    // The model has a radius of its own, so the scale is a ratio: an edge three times ownRadius
    // gives 3. The circle's y is the world's z.
    const float width = edge.radius / DamageAreaEffect::ownRadius;
    m_damageAreaEft->SetPosition({edge.position.x, 0, edge.position.y});
    m_damageAreaEft->SetLocalScale({width, 100, width});
}

} // namespace varno
