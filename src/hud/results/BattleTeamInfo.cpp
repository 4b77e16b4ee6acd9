#include "hud/results/BattleTeamInfo.h"

#include "core/events/EventManager.h"

namespace varno {

BattleTeamInfo::BattleTeamInfo(int32_t index) : teamIndex(index) {
    subscriptions.Listen(score, this, [this] {
        EventManager::instance().BroadCast(EventID::Team_Score_Changed, teamIndex, score.Value());
    });
}

void BattleTeamInfo::AddPlayer(const Shared<BattlePlayerInfo>& player) {
    subscriptions.Listen(player->score, this, &BattleTeamInfo::SumUp);
    playerList.push_back(player);
    SumUp();
}

void BattleTeamInfo::RemovePlayer(const Shared<BattlePlayerInfo>& player) {
    subscriptions.StopListening(player->score);
    std::erase(playerList, player);
    SumUp();
}

void BattleTeamInfo::ClearPlayer() {
    for (const Shared<BattlePlayerInfo>& player : playerList) subscriptions.StopListening(player->score);
    playerList.clear();
}

void BattleTeamInfo::SumUp() {
    int32_t sum = 0;
    for (const Shared<BattlePlayerInfo>& player : playerList) sum += player->score.Value();
    score.SetValue(sum);
}

} // namespace varno
