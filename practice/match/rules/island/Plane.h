#pragma once

// A battle royale begins aboard. Some of the others jump when the person does; the rest are on the roads already.

#include "practice/match/Flight.h"
#include "practice/match/Match.h"

namespace practice {

class Plane final : public Trackable {
public:
    explicit Plane(Match& match);

    void Jump();

    // His jump begins a little above this place instead of at the plane.
    std::optional<Vec2> shortcut;

private:
    void PlaceOthers();
    void Show();
    void OpenTheDoor();
    void JumpAlong(Vec3 from);

    Match& match;
    const Flight flight;
};

} // namespace practice
