/*
 * Runs the entity of anybody who is not the host, bots included. Activity, targeting and buffs
 * tick whatever the game state is; only the figure waits until he is in the game. The activity
 * ticks before the figure reads it, so the figure shows this frame's values.
 */
#include "battle/player/JovRemotePlayer.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/module/JovBuffModule.h"
#include "battle/movement/JovRemotePlayerActivity.h"
#include "battle/player/JovPlayerData.h"
#include "battle/player/JovSimpleTargeting.h"

namespace varno {

void JovRemotePlayer::SetSyncState(SyncEntityState state) {
    // Makes InitialSync run on a real change only.
    if (state == _syncState) return;
    _syncState = state;
    if (playerController()) playerController()->InitialSync(state);
}

void JovRemotePlayer::SetPlayerState(EPlayerState state) {
    m_entityState = state;
    // The state is kept even when there is no figure to show it.
    if (entityHandler()) entityHandler()->SetPlayerState(state);
}

JovRemotePlayerActivity& JovRemotePlayer::activity() const {
    return static_cast<JovRemotePlayerActivity&>(entityActivity());
}

void JovRemotePlayer::Tick(float deltaTime) {
    entityActivity().Tick(deltaTime);
    entityTargeting().Tick(deltaTime);
}

void JovRemotePlayer::FrameTick(float deltaTime) {
    entityActivity().FrameTick(deltaTime);
    entityTargeting().FrameTick(deltaTime);
    BuffModule().FrameTick(deltaTime);
    const Ref<JovEntityHandler>& figure = entityHandler();
    if (gameState != E_PLAYER_GS_IN_GAME || !figure) return;
    figure->SetMotionState(activity().motionState());
    figure->SetCurrentVelocity(activity().currentVelocity());
}

Ref<JovEntityWrapper> JovRemotePlayer::CreateEntityWrapper() {
    if (!cachedTrans()) return {};
    // Adds the wrapper if the figure lacks one, so a null body here means that there is no
    // transform.
    const Ref<JovEntityWrapper> wrapper = cachedTrans()->GetOrAdd<JovEntityWrapper>();
    wrapper->SetEntity(*this);
    return wrapper;
}

std::unique_ptr<JovAbstractEntityDataSheet> JovRemotePlayer::CreateDataSheet() { return JovPlayerData::Create(*this); }

std::unique_ptr<JovAbstractActivity> JovRemotePlayer::CreateActivity() {
    return std::make_unique<JovRemotePlayerActivity>(*this);
}

std::unique_ptr<JovAbstractEntityTargeting> JovRemotePlayer::CreateTargeting() {
    return std::make_unique<JovSimpleTargeting>(*this);
}

} // namespace varno
