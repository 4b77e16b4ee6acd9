/*
 * Tells teams apart from two sources: the titan scene's team messages in titan modes, and the
 * host's own member list in all others. The list functions hand out views instead of copies, and
 * the questions about the host's team are searches in such a view.
 */
#include "game/utility/Teams.h"

#include "core/values/GlobalDefine.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "protocol/models/FightPlayerPM.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno::JovUtility {

namespace {

bool ListsUid(const auto& uids, int32_t uid) { return std::find(uids.begin(), uids.end(), uid) != uids.end(); }

} // namespace

std::span<const int32_t> GetTeamMemberIdList(int32_t playerId) {
    if (!IsTitanMode()) return *Models().FightPlayerPM()->teamMembers;
    const pb::TitanTeamDTO* team = GetTeamDto(playerId);
    if (!team) return {};
    return {team->member().data(), static_cast<size_t>(team->member_size())};
}

std::span<const int32_t> GetTeamMemberIdList(ECampType campType, std::vector<int32_t>& memberList) {
    const std::span<const int32_t> hostTeam = GetTeamMemberIdList(GetHostPlayerId());
    // This answer leaves memberList untouched. For the other camps the returned view points into
    // memberList, so the caller must keep that alive and unchanged while he reads.
    if (campType == ECampType::Host) return hostTeam;
    memberList.clear();
    for (const auto& [uid, player] : Models().FightScenePM()->remotePlayers) {
        // With a host team of 7 and 8 and players 7, 8 and 9 in the game, Enemy gives 9 and Both
        // gives all three.
        if (IsPlayerInGame(uid) && (campType == ECampType::Both || !ListsUid(hostTeam, uid))) memberList.push_back(uid);
    }
    return memberList;
}

bool IsHostTeam(int32_t uid) { return ListsUid(GetTeamMemberIdList(GetHostPlayerId()), uid); }
// A list with one member does not make a team.
bool IsTeamMode() { return GetTeamMemberIdList(GetHostPlayerId()).size() > 1; }

int32_t GetPlaceInTeam(int32_t uid) {
    const std::span<const int32_t> team = GetTeamMemberIdList(GetHostPlayerId());
    const auto found = std::ranges::find(team, uid);
    return found == team.end() ? -1 : static_cast<int32_t>(found - team.begin());
}

std::optional<Color> GetColorOfPlace(int32_t place) {
    if (place < 0 || place >= std::ssize(GlobalDefine::TeamMemberColor)) return {};
    return GlobalDefine::TeamMemberColor[static_cast<size_t>(place)];
}

const pb::TitanTeamDTO* GetTeamDto(int32_t playerId) {
    for (const pb::TitanTeamDTO& team : Models().TitanScenePM()->teamData->teams()) {
        if (ListsUid(team.member(), playerId)) return &team;
    }
    return nullptr;
}

int32_t GetPlayerTeamIndex(int32_t uid) {
    const Shared<RemoteFightPlayerPM> player = IsTitanMode() ? GetPlayerPm(uid) : nullptr;
    // An unknown player gets -1 too, so -1 alone does not tell the mode.
    return player ? player->myTeamIndex : -1;
}

bool IsPlayerInGame(int32_t playerId) {
    // In the newbie guide every id counts as present, with no record looked up.
    if (IsNewbieGuid()) return true;
    return IsTitanMode() ? GetTeamDto(playerId) != nullptr : GetPlayerPm(playerId) != nullptr;
}

} // namespace varno::JovUtility
