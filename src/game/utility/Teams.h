#pragma once

// Who fights beside whom. Lists and records are the models' own, and good until the next message from the server.

#include "core/Engine.h"
#include "engine/math/Math.h"
#include "protocol/Messages.h"

#include <cstdint>
#include <optional>
#include <span>
#include <vector>

namespace varno {

enum class ECampType { Both, Host, Enemy };

} // namespace varno

namespace varno::JovUtility {

// Only titan matches tell of other teams than the host's; elsewhere it is his, whoever is asked for.
std::span<const int32_t> GetTeamMemberIdList(int32_t playerId);
// For the camps that are not the host's, the answer is made in memberList.
std::span<const int32_t> GetTeamMemberIdList(ECampType campType, std::vector<int32_t>& memberList);
bool IsHostTeam(int32_t uid);
bool IsTeamMode();
// In the host's team, from 0. -1 for all others.
int32_t GetPlaceInTeam(int32_t uid);
std::optional<Color> GetColorOfPlace(int32_t place);
const pb::TitanTeamDTO* GetTeamDto(int32_t playerId);
// -1 outside of titan matches.
int32_t GetPlayerTeamIndex(int32_t uid);
bool IsPlayerInGame(int32_t playerId);

} // namespace varno::JovUtility
