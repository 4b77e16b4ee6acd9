#pragma once

// At set times crates with the best things come down by parachute, inside the safe zone.

#include "practice/match/rules/belongings/Loot.h"

namespace practice {

// By the seconds since the match began.
int32_t CratesDueAt(int32_t second);
// Answers the parcel's uid.
int32_t DropCrate(Match& match, Row<fbs::AirDropPackage> package, Vec2 place, float secondsOfFall);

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

    Match& match;
    Random random;
    int32_t secondsCounted = 0;
};

} // namespace practice
