#pragma once

// A team's score, which is the sum of its members'.

#include "hud/results/BattlePlayerInfo.h"

#include <vector>

namespace varno {

class BattleTeamInfo final : public Trackable {
public:
    explicit BattleTeamInfo(int32_t teamIndex);

    void AddPlayer(const Shared<BattlePlayerInfo>& player);
    void RemovePlayer(const Shared<BattlePlayerInfo>& player);
    // The score stays as it was.
    void ClearPlayer();

    const int32_t teamIndex;
    ListenedValue<int32_t> score{0};
    std::vector<Shared<BattlePlayerInfo>> playerList;

private:
    void SumUp();

    Subscriptions subscriptions;
};

} // namespace varno
