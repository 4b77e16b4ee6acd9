#pragma once

// How a battle royale ends. A person gets his result and his pay when he dies or wins. Team mates who outlive him may
// still better the rank: once the team is out or has won, he is told the final one and paid the difference.

#include "practice/match/Match.h"
#include "practice/match/rules/ending/Rewards.h"

namespace practice {

class Standings final : public Trackable {
public:
    explicit Standings(Match& match);

private:
    struct Standing {
        // 0 until he has a result.
        int32_t rank = 0;
        bool isFinal = false;
        Whole<pb::FightResultDTO> result;
        Whole<pb::FightAmendResultDTO> amend;
        Reward earned;
        std::optional<Vec3> lastPlace;
        float metres = 0;
        bool isRecorded = false;
    };

    void Judge(Fighter& dead, const Blow& blow);
    // If his team went out now.
    int32_t RankOf(const Fighter& fighter) const;
    bool IsTeamAlive(const Fighter& fighter) const;
    void GiveResult(Person& person, const Blow& lastBlow);
    void GiveFinalRank(Person& person);
    void Show(Person& person);
    void MeasureWays();
    void Record(Person& person);

    Match& match;
    // By uid.
    OrderedMap<int32_t, Standing> standings;
};

} // namespace practice
