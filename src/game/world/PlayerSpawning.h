#pragma once

// From the server's record of a player to what is needed to spawn him.

#include "battle/player/SpawnContext.h"

#include <optional>

namespace varno {

struct RemoteFightPlayerPM;

// As somebody else's, at the origin, and without a body.
SpawnContext SpawnContextOf(const RemoteFightPlayerPM& record);
// Where the record has him. Without a position he stays where he is, and the log says so.
void PlaceAsRecorded(SpawnContext& ctx, const RemoteFightPlayerPM& record);
// 0 when the scene has none for him.
uint8_t ObjIDInScene(int32_t uid);

// At the origin, unless he has called it down. None when he has none, or one that the static data do not know.
std::optional<SpawnContext> SpawnContextOfOwnTitan(const RemoteFightPlayerPM& pilot);
void SpawnVehicles(std::vector<SpawnContext> vehicles);

} // namespace varno
