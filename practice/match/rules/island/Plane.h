#pragma once

// A battle royale begins aboard. Each person jumps when he likes, and the bots of his team with him; some others jump
// with the first, and the rest are on the roads already.

#include "practice/match/Flight.h"
#include "practice/match/Match.h"

namespace practice {

class Plane final : public Trackable {
public:
    explicit Plane(Match& match);

    void Jump(Person& person);

    // Jumps begin a little above this place instead of at the plane.
    std::optional<Vec2> shortcut;

private:
    void PlaceOthers();
    void Show(Person& person);
    void Carry();
    void OpenTheDoor();
    void JumpAlong(const Fighter& first, Vec3 from);
    bool HasPeople(int32_t teamIndex) const;

    Match& match;
    const Flight flight;
    // By uid.
    OrderedMap<int32_t, Vec3> exits;
};

} // namespace practice
