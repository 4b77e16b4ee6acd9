#pragma once

// The one enemy who is not handed over, so that a client also meets what other people are to it: somebody who moves
// by snapshots and whose shots, reloads and throws are replayed. He hits nobody, since the server knows no walls.

#include "practice/match/Match.h"

namespace practice {

class Marksman final : public Trackable {
public:
    explicit Marksman(Match& match);

    // From now on he is a bot like the others, or the match could not end.
    void Retire();
    bool Is(const Fighter& fighter) const { return &fighter == him; }

    // The first of the enemies, who jumps with the first person. Null in a match that has fewer than two.
    Fighter* him = nullptr;
    // Even in times of peace.
    bool isEager = false;

private:
    void Advance(float seconds);
    // Each answers the seconds that it takes.
    float Act();
    float Fire(WeaponPM& weapon);
    float Reload(WeaponPM& weapon);
    float Throw();

    Match& match;
    float secondsToNext = 0;
};

} // namespace practice
