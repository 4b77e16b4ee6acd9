#pragma once

// The energy, repair and score that lie on the middle line. Who walks over one has it at once, and it comes back later.

#include "practice/match/Match.h"

namespace practice {

class ArenaSupplies final : public Trackable {
public:
    explicit ArenaSupplies(Match& match);

    // One that lay there. False when it is of no use to him.
    bool Use(Fighter& pilot, int32_t rid, Vec3 place);

private:
    void Lay(int32_t uid);
    void Take(Fighter& pilot, int32_t uid);
    bool Apply(Fighter& pilot, const fbs::Supply& supply);
    float SecondsWithout(const fbs::Supply& supply) const;

    Match& match;
    // By uid.
    OrderedMap<int32_t, Timer> returning;
};

} // namespace practice
