#pragma once

// Now and then an area near somebody is announced, and a little later bombs fall all over it.

#include "practice/match/Match.h"

namespace practice {

class Bombs final : public Trackable {
public:
    Bombs(Match& match, bool held);

    // By the world's x and z.
    void Announce(Vec2 center);
    void Drop(Vec2 place);

    // No area is announced unless somebody says so.
    bool held;

private:
    void Advance(float seconds);
    void AnnounceNearSomebody();
    void Tell(const pb::BombZoneDTO& area);
    void DropNext(Vec2 center, int32_t left);

    Match& match;
    Random random;
    float secondsToNextArea;
    Timer nextBomb;
};

} // namespace practice
