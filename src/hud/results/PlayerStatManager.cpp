#include "hud/results/PlayerStatManager.h"

#include "core/events/EventManager.h"
#include "game/utility/FightMode.h"
#include "game/utility/Fighters.h"
#include "game/utility/Teams.h"
#include "hud/HudEvents.h"
#include "protocol/models/FightScenePM.h"
#include "protocol/models/TitanScenePM.h"
#include "proxymodel/ProxyModelManager.h"

#include "varno_pb.pb.h"

#include <algorithm>

namespace varno {

void PlayerStatManager::Init() {
    AddThoseInGame();
    subscriptions.Listen(ProxyModelIndex::TitanScenePM_substituteTrigger, this, &PlayerStatManager::OnSubstitution);
    subscriptions.Listen(ProxyModelIndex::FightScenePM, this, &PlayerStatManager::OnWholeScene);
}

void PlayerStatManager::UnInit() {
    BattlePlayerInfo::ClearRecord();
    infoList.clear();
    for (const auto& [index, team] : teamMap) team->ClearPlayer();
    subscriptions.Clear();
}

Shared<BattlePlayerInfo> PlayerStatManager::GetPlayerInfo(int32_t id) const {
    const auto found = std::ranges::find(infoList, id, [](const auto& info) { return info->playerId; });
    return found != infoList.end() ? *found : nullptr;
}

void PlayerStatManager::AddThoseInGame() {
    for (const auto& [uid, player] : Models().FightScenePM()->remotePlayers) {
        if (JovUtility::IsPlayerInGame(uid)) AddPlayerInfo(uid);
    }
}

Shared<BattlePlayerInfo> PlayerStatManager::AddPlayerInfo(int32_t id) {
    if (!JovUtility::GetPlayerPm(id)) return nullptr;
    if (Shared<BattlePlayerInfo> known = GetPlayerInfo(id)) return known;
    auto info = MakeShared<BattlePlayerInfo>();
    info->Adapt(id);
    infoList.push_back(info);
    GetTeamInfo(info->teamIndex).AddPlayer(info);
    EventManager::instance().BroadCast(EventID::PlayerInfo_Add, info);
    return info;
}

void PlayerStatManager::RemovePlayerInfo(Shared<BattlePlayerInfo> info) {
    std::erase(infoList, info);
    GetTeamInfo(info->teamIndex).RemovePlayer(info);
    EventManager::instance().BroadCast(EventID::PlayerInfo_Remove, info);
}

void PlayerStatManager::ReplacePlayerInfo(int32_t srcId, int32_t tarId) {
    const Shared<BattlePlayerInfo> info = GetPlayerInfo(srcId);
    if (!info) return;
    const bool hasHisOwn = tarId != srcId && GetPlayerInfo(tarId);
    if (hasHisOwn || !JovUtility::GetPlayerPm(tarId)) return RemovePlayerInfo(info);
    GetTeamInfo(info->teamIndex).RemovePlayer(info);
    info->Adapt(tarId);
    GetTeamInfo(info->teamIndex).AddPlayer(info);
}

// After a lost link, during which somebody may have been replaced.
void PlayerStatManager::OnWholeScene() {
    for (const Shared<BattlePlayerInfo>& info : std::vector(infoList)) info->ForceUpdate();
    if (!JovUtility::IsTitanMode()) return;
    for (const Shared<BattlePlayerInfo>& info : std::vector(infoList)) {
        if (!JovUtility::IsPlayerInGame(info->playerId)) RemovePlayerInfo(info);
    }
    AddThoseInGame();
    EventManager::instance().BroadCast(EventID::Player_Substitute);
}

void PlayerStatManager::OnSubstitution() {
    const Shared<const pb::FightSubstituteDTO> trigger = Models().TitanScenePM()->substituteTrigger;
    for (const pb::SubstituteData& substitute : trigger->substitutes()) {
        if (GetPlayerInfo(substitute.playertoreplace())) {
            ReplacePlayerInfo(substitute.playertoreplace(), substitute.playertoadd());
        } else {
            AddPlayerInfo(substitute.playertoadd());
        }
    }
    EventManager::instance().BroadCast(EventID::Player_Substitute);
}

BattleTeamInfo& PlayerStatManager::GetTeamInfo(int32_t teamIndex) {
    std::unique_ptr<BattleTeamInfo>& team = teamMap[teamIndex];
    if (!team) team = std::make_unique<BattleTeamInfo>(teamIndex);
    return *team;
}

} // namespace varno
