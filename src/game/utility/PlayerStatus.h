#pragma once

// Where the server has the player, and what he may do there. The client never changes it; to hear of a change,
// Follow(ProxyModelIndex::PlayerPM_status, ...). How far the client itself has got is g_gameStage().

#include "core/values/GameStage.h"

namespace varno::JovUtility {

EGameStage PlayerGameStatus2GameStage();
bool IsPlayerInLobby();
bool IsPlayerQueued();
bool IsPlayerInFight(); // it loads or runs
// Tells him that he is in a team, queues or fights.
constexpr int32_t notNowText = 18030;
// For screens that are barred while he is in a team, queues or fights: true, and a box says so.
bool CheckAndWarnMatching();

} // namespace varno::JovUtility
