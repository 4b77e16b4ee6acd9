#pragma once

// Who lets the others play for him is not paid. A second is idle when he is alive, and neither moves, hurts
// anybody nor stands in a stronghold.

#include "practice/match/Match.h"

namespace practice {

class Idleness final : public Trackable {
public:
    explicit Idleness(Match& match);

    // For most of the match, and for longer than a call at the door takes.
    bool HasStoodBy(const Fighter& person) const;

private:
    void PassSecond();

    struct Diligence {
        int32_t idleSeconds = 0, busySeconds = 0;
        // A second ago.
        Vec3 place{0};
        int32_t damageDealt = 0;
    };

    Match& match;
    // By the person's uid.
    OrderedMap<int32_t, Diligence> diligence;
};

} // namespace practice
