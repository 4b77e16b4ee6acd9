#pragma once

// The way into a match, as far as it leads through the lobby.

#include "protocol/Messages.h"

#include <cstdint>

namespace varno {

// Queues the player, with the whole team.
void IWantFight(pb::ZoneType zone, pb::FightMode mode);
void CancelMatch();
// The player does not want to go back to a match that is still running.
void GiveUpCurrentFight();
// Has the server say again whether the player is in the lobby, the queue or a match. Also keeps the link alive.
void FetchPlayerGameStatus();
// Which zones there are, and what sizes of team play in each.
void FetchZoneStatus();

// After a match. `reasons` has a bit for each ReportType.
void ReportPlayer(int32_t playerUId, int32_t reasons, int32_t reporterUId, int32_t fightUId, int64_t fightUUId);

} // namespace varno
