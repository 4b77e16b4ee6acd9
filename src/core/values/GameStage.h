#pragma once

// Where the player is on his way from the login to a match.

#include <cstdint>

namespace varno {

enum class EGameStage : int32_t {
    E_GAME_STAGE_UNKNOWN = -1,
    E_GAME_STAGE_LOGIN,
    E_GAME_STAGE_CHARACTER_CREATION,
    E_GAME_STAGE_LOBBY,
    E_GAME_STAGE_MATCH, // waits for one
    E_GAME_STAGE_LOADING,
    E_GAME_STAGE_BATTLE
};

EGameStage g_gameStage();
// Broadcasts GameStage_Changed, also when it is the same as before.
void SetGameStage(EGameStage stage);

} // namespace varno
