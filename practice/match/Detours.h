#pragma once

// How somebody whom the server moves gets past buildings, from corner to corner as long as one is in his way, and how
// he gets into and out of them: by their doors.

#include "practice/match/Ground.h"

namespace practice {

class Detours {
public:
    // Where he has to head now: a corner, or the goal itself. Where he is, when he gets no nearer.
    engine::Vec2 Next(engine::Vec2 place, engine::Vec2 goal, const Ground& ground);
    // Null while the way leads through none.
    const House* ThisHouse() const { return house; }
    // The one that he is about to go through.
    std::optional<House::Door> DoorAhead(engine::Vec2 place) const;

private:
    std::optional<engine::Vec2> heading;
    // He takes no corner twice, and so always arrives.
    std::vector<engine::Vec2> taken;
    const House* house = nullptr;
    // His way through it, after `heading`.
    std::vector<engine::Vec2> indoors;

    void PassHouse(engine::Vec2 place, engine::Vec2 goal, const Ground& ground);
    engine::Vec2 NextCorner(engine::Vec2 place, engine::Vec2 goal, const Ground& ground);
};

} // namespace practice
