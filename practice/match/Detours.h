#pragma once

// How somebody whom the server moves gets past buildings: from corner to corner, as long as one is in his way. It knows
// no doors, so into and out of a building he goes straight.

#include "practice/match/Ground.h"

namespace practice {

class Detours {
public:
    // Where he has to head now: a corner, or the goal itself.
    engine::Vec2 Next(engine::Vec2 place, engine::Vec2 goal, const Ground& ground);

private:
    std::optional<engine::Vec2> heading;
    // He takes no corner twice, and so always arrives.
    std::vector<engine::Vec2> taken;
};

} // namespace practice
