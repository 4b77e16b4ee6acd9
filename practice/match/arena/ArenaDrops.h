#pragma once

// At the times of the island's air drops a crate comes down in the arena too. Nobody here has a backpack, so what it
// holds acts at once on the first who comes to it and has a use for it.

#include "practice/match/Match.h"

namespace practice {

class ArenaDrops final : public Trackable {
public:
    ArenaDrops(Match& match, bool held);

    // By the world's x and z.
    void Drop(Vec2 place, float secondsOfFall = 10);

private:
    void DropWhatIsDue();
    void Advance();
    void Offer(int32_t parcelUid, Fighter& pilot);

    Match& match;
    // None comes unless somebody says so.
    const bool held;
    Random random;
    int32_t secondsCounted = 0;
    // By the parcel's uid, in seconds of the match.
    OrderedMap<int32_t, float> landings;
};

} // namespace practice
