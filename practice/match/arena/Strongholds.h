#pragma once

// A team takes a stronghold by being alone in it: first the other's claim shrinks, then its own grows. What is held
// brings points every second, and only these win the match.

#include "practice/match/arena/Arena.h"

namespace practice {

class Strongholds final : public Trackable {
public:
    explicit Strongholds(Match& match);

private:
    void PassSecond();
    // Empty while there are enemies among them.
    std::vector<Fighter*> TakersOf(const Ground::Mark& mark) const;
    void Press(StrongHoldPM& stronghold, const std::vector<Fighter*>& takers);

    Match& match;
    Arena& arena;
};

} // namespace practice
