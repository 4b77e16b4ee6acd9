#pragma once

// What the client asks of the battle's server, apart from commands. Each leaves at once, and is lost while there is no
// link; the answer comes as a change of a model.

#include "protocol/Messages.h"

#include <cstdint>
#include <string>

namespace varno {

// The player takes part in the match that was found for him.
void MatchConfirm(int32_t fightUid);
// For all its models.
void FetchFightScene(int32_t sceneUid);
// The map is loaded, and all who take part stand in it.
void LoadingEnd();
// Has the server say again whether the match has begun.
void IsGameStarted();
// The player is dead, and wants to hear of what happens around this team mate.
void WatchFight(int32_t playerUid);
// A shout to the team or to all. The player is not sent his own.
void ChatFight(pb::ChatType type, const std::string& msg);
// After the result.
void LeaveFight();
// At any time; the player cannot come back.
void QuitFight();

} // namespace varno
