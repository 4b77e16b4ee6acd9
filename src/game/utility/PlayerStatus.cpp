/*
 * Translates the player's status in the server's model into stages and yes-or-no answers. Nothing
 * is stored here, and the one visible effect is the box that CheckAndWarnMatching opens.
 */
#include "game/utility/PlayerStatus.h"

#include "game/GameHooks.h"
#include "protocol/models/PlayerPM.h"
#include "proxymodel/ProxyModelManager.h"
#include "ui/window/MessageBox.h"

#include "varno_protocol_generated.h"

namespace varno::JovUtility {

namespace {
bool Is(fb::PlayerGameStatus status) { return Models().PlayerPM()->status == static_cast<int32_t>(status); }
} // namespace

EGameStage PlayerGameStatus2GameStage() {
    using enum EGameStage;
    // By the PlayerGameStatus: INIT, LOBBY, MATCH, LOADING, FIGHT.
    constexpr std::array stages{E_GAME_STAGE_LOBBY, E_GAME_STAGE_LOBBY, E_GAME_STAGE_MATCH, E_GAME_STAGE_LOADING,
                                E_GAME_STAGE_BATTLE};
    const int32_t status = Models().PlayerPM()->status;
    // The status is the index into the table, so the order of the stages matters: 2 gives MATCH,
    // while -1 or 5 gives UNKNOWN.
    return status >= 0 && status < std::ssize(stages) ? stages[status] : E_GAME_STAGE_UNKNOWN;
}

bool IsPlayerInLobby() { return Is(fb::PlayerGameStatus::LOBBY); }
bool IsPlayerQueued() { return Is(fb::PlayerGameStatus::MATCH); }
bool IsPlayerInFight() { return Is(fb::PlayerGameStatus::LOADING) || Is(fb::PlayerGameStatus::FIGHT); }

bool CheckAndWarnMatching() {
    const EGameStage stage = PlayerGameStatus2GameStage();
    const bool busy = stage == EGameStage::E_GAME_STAGE_MATCH || stage == EGameStage::E_GAME_STAGE_BATTLE;
    // A player who is not busy is still held back when he is in a team with others.
    if (!busy && Hooks<GameHooks>().IsSoloTeam()) return false;
    MessageBox::Tell(notNowText);
    return true;
}

} // namespace varno::JovUtility
