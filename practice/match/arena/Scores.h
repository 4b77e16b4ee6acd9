#pragma once

// The race of a titan match: points for kills and wrecks, against the clock. It ends when a side has the winning
// score or the time is up, and people are paid for how their side has done and for their rank in it.

#include "practice/match/arena/Arena.h"

namespace practice {

class Scores final : public Trackable {
public:
    explicit Scores(Match& match);

    // What points are given for: a pilot, a titan, or else a stronghold or what lies about.
    enum class For { Pilot, Titan, Place };
    void Add(Fighter& pilot, int32_t points, For feat = For::Place);
    // What counts for victory: the sum of its pilots, or what its strongholds have brought.
    int32_t OfTeam(int32_t team) const;
    // After a score has changed.
    void EndIfWon();

private:
    void OnDeath(Fighter& dead, const Blow& blow);
    void Award(const Fighter& loser, const Blow& blow, int32_t points, For feat);
    void PassSecond();
    void FindLeader();
    void End();
    // Among his team mates, or among all where he has none.
    int32_t RankOf(const Fighter& pilot) const;
    // What his career gets of this match.
    pb::TitanStatDTO FiguresOf(const Fighter& pilot, int32_t rank);
    void GiveResult(Person& person);

    Match& match;
    Arena& arena;
    // Of sides that are level, that which got there first. None before the first point, and then nobody wins.
    std::optional<int32_t> leader;
    struct Outcome {
        int32_t deaths = 0;
        int32_t streak = 0, longestStreak = 0; // of pilots, without a death
        OrderedMap<For, int32_t> points;
        Whole<pb::TitanFightResultDTO> result; // of a person
    };
    // By uid.
    OrderedMap<int32_t, Outcome> outcomes;
};

} // namespace practice
