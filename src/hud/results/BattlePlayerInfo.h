#pragma once

// A player's line in the statistics of a match. It follows the server's record by itself, and rows listen to its
// values.

#include "core/events/ListenedValue.h"
#include "core/events/Subscriptions.h"

#include <span>
#include <string>

namespace varno {

class BattlePlayerInfo final : public Trackable {
public:
    enum class EState { Alive, Dead, Titan, Count };

    BattlePlayerInfo();

    // From now on it stands for that player.
    void Adapt(int32_t uid);
    void ForceUpdate();
    static void ClearRecord() { recordFrame = 0; }

    // His state, and then what a row shows instead when it has no mark for that.
    std::span<const EState> StateEnumerator() const;

    int32_t playerId = 0;
    int32_t nationId = 0;
    std::string nameStr;
    int32_t teamIndex = 0;
    bool isMvp = false;
    // All of the above may have changed.
    Delegate<> UpdateTrigger;

    // 0 is the first.
    ListenedValue<int32_t> rank{0};
    ListenedValue<int32_t> score{0}, killPlayerCount{0}, killTitanCount{0};
    ListenedValue<EState> state{EState::Alive};
    ListenedValue<bool> canAddFriend{false}, canComplain{false};
    // Of two with the same score, he who had it first has the lower.
    int32_t scoreRecordFrame = 0;

private:
    void RefreshScore();
    void RefreshKills();
    void RefreshState();

    static inline int32_t recordFrame = 0;
    Subscriptions subscriptions;
};

} // namespace varno
