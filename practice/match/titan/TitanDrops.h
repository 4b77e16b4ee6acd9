#pragma once

// In a battle royale titans fall from the sky, and are his who gets in first. The first is of the kind that the first
// person has chosen in the hangar, and in times of peace all are. Getting in takes a while, and walking burns fuel.

#include "practice/match/titan/Titans.h"

namespace practice {

class TitanDrops final : public Trackable {
public:
    TitanDrops(Match& match, bool peace);

    // The next that waits. Null when all have fallen.
    Titan* Drop(Vec2 place, float secondsOfFall = 12, float yaw = 0);

    void Use(Fighter& fighter, Titan& titan, int32_t action);
    void StopBoarding(Fighter& fighter);

private:
    struct Fall {
        Vec3 ground{};
        float seconds = 0, secondsLeft = 0;
    };

    void DropWhatIsDue();
    void BurnFuel();
    void Advance(float seconds);
    bool IsFreeFor(const Fighter& fighter, const Titan& titan) const;

    Match& match;
    Titans& titans;
    int32_t secondsCounted = 0;
    // By the titan's uid, and by the pilot's.
    OrderedMap<int32_t, Fall> falling;
    OrderedMap<int32_t, Timer> boarding;
};

} // namespace practice
