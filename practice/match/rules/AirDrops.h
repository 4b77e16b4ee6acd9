#pragma once

// At set times crates with the best things come down by parachute, inside the safe zone.

#include "practice/match/rules/Loot.h"

namespace practice {

class AirDrops final : public Trackable {
public:
    AirDrops(Match& match, bool held);

    // By the world's x and z. Answers the parcel's uid.
    int32_t Drop(Vec2 place, float secondsOfFall = 30);

    // None comes unless somebody says so.
    bool held;
    // Inside the safe zone.
    Vec2 ChoosePlace();

private:
    void DropWhatIsDue();
    std::vector<Goods> ChooseContent();

    Match& match;
    Random random;
    int32_t secondsCounted = 0;
};

} // namespace practice
