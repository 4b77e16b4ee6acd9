#pragma once

// The statistics of everybody in the match, and of their teams. It lasts as long as the battle; a list that still
// shows a record may keep it longer.
//
//     if (const Shared<BattlePlayerInfo> info = PlayerStatManager::instance().GetPlayerInfo(uid)) row.SetPlayer(info);

#include "core/Singleton.h"
#include "hud/results/BattleTeamInfo.h"

namespace varno {

class PlayerStatManager final : public Singleton<PlayerStatManager> {
public:
    Shared<BattlePlayerInfo> GetPlayerInfo(int32_t id) const;
    // None for a player whom the scene does not know. One who has a record keeps it.
    Shared<BattlePlayerInfo> AddPlayerInfo(int32_t id);
    // The same record stands for the substitute, so that the rows that show it follow.
    void ReplacePlayerInfo(int32_t srcId, int32_t tarId);
    void RemovePlayerInfo(Shared<BattlePlayerInfo> info);

    BattleTeamInfo& GetTeamInfo(int32_t teamIndex);
    int32_t GetTeamScore(int32_t teamIndex) { return GetTeamInfo(teamIndex).score.Value(); }

private:
    void Init() override;
    void UnInit() override;
    void AddThoseInGame();
    void OnWholeScene();
    void OnSubstitution();

    std::vector<Shared<BattlePlayerInfo>> infoList;
    OrderedMap<int32_t, std::unique_ptr<BattleTeamInfo>> teamMap;
    Subscriptions subscriptions;
};

} // namespace varno
