/*
 * Gives the host's entity its parts and feeds his figure. Once he is in the game, each frame runs
 * the base's tick and then copies motion state and velocity from his activity to the figure, if
 * there is one. The activity is reached by an unchecked cast, so CreateActivity must go on making
 * a JovTPCPlayerActivity.
 */
#include "battle/player/JovLocalPlayer.h"

#include "battle/actor/JovEntityWrapper.h"
#include "battle/handler/JovEntityHandler.h"
#include "battle/movement/JovTPCPlayerActivity.h"
#include "battle/player/JovPlayerData.h"
#include "battle/player/JovSimpleTargeting.h"

namespace varno {

JovTPCPlayerActivity& JovLocalPlayer::activity() const { return static_cast<JovTPCPlayerActivity&>(entityActivity()); }

void JovLocalPlayer::FrameTick(float deltaTime) {
    if (gameState != E_PLAYER_GS_IN_GAME) return;
    JovAbstractPlayer::FrameTick(deltaTime);
    if (const Ref<JovEntityHandler>& figure = entityHandler()) {
        figure->SetMotionState(activity().motionState());
        figure->SetCurrentVelocity(activity().animVelocity());
    }
}

Ref<JovEntityWrapper> JovLocalPlayer::CreateEntityWrapper() {
    // Get adds nothing, so a figure without a wrapper leaves him with a null body.
    const Ref<JovEntityWrapper> wrapper = cachedTrans() ? cachedTrans()->Get<JovEntityWrapper>() : nullptr;
    if (wrapper) wrapper->SetEntity(*this);
    return wrapper;
}

std::unique_ptr<JovAbstractEntityDataSheet> JovLocalPlayer::CreateDataSheet() { return JovPlayerData::Create(*this); }

std::unique_ptr<JovAbstractActivity> JovLocalPlayer::CreateActivity() {
    return std::make_unique<JovTPCPlayerActivity>(*this);
}

std::unique_ptr<JovAbstractEntityTargeting> JovLocalPlayer::CreateTargeting() {
    return std::make_unique<JovSimpleTargeting>(*this);
}

} // namespace varno
