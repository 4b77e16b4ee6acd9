#pragma once

// How a battle royale ends. The person gets his result and his pay when he dies or wins. Team mates who outlive him may
// still better the rank: once the team is out or has won, he is told the final one and paid the difference.

#include "practice/match/Match.h"
#include "practice/match/rules/ending/Rewards.h"

namespace practice {

class Standings final : public Trackable {
public:
    explicit Standings(Match& match);

private:
    void Judge(Fighter& dead, const Blow& blow);
    // If his team went out now.
    int32_t Rank() const;
    bool IsTeamAlive() const;
    void GiveResult(const Blow& lastBlow);
    void GiveFinalRank();
    void MeasureHisWay();
    void Record();

    Match& match;
    // 0 until he has a result.
    int32_t rank = 0;
    Reward earned;
    std::optional<Vec3> lastPlace;
    float metres = 0;
    bool isRecorded = false;
};

} // namespace practice
