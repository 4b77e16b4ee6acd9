/*
 * Holds the current stage, login at first, and stores a new one before the broadcast, so listeners
 * already read it.
 */
#include "core/values/GameStage.h"

#include "core/events/EventManager.h"

namespace varno {

namespace {
EGameStage s_gameStage = EGameStage::E_GAME_STAGE_LOGIN;
}

EGameStage g_gameStage() { return s_gameStage; }

void SetGameStage(EGameStage stage) {
    s_gameStage = stage;
    EventManager::instance().BroadCast(EventID::GameStage_Changed, stage);
}

} // namespace varno
