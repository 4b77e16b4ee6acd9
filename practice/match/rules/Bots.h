#pragma once

// Everybody but the person is a bot. The server only lets them stroll; to fight they need the world, so those who are
// near him are handed over to his client, for good. He has a while after landing to find a weapon first. When no enemy
// is near, one from afar comes down by parachute.

#include "practice/match/Match.h"

namespace practice {

class Bots final : public Trackable {
public:
    Bots(Match& match, bool peace);

    // He stands there from now on, and does nothing.
    void Place(Fighter& bot, Vec3 position, float yaw);
    // The server moves him there, from where he is.
    void Send(Fighter& bot, const Ground::Spot& spot, bool isRoad);
    // As soon as the client has seen him stand.
    void HandOver(Fighter& bot);
    // The farthest enemy whom the server still moves. Null when there is none.
    Fighter* Spare() const;

    // Nobody is handed over, or brought near, unless somebody asks for it.
    bool peace;

private:
    void Equip(Fighter& bot);
    void Advance(float seconds);
    void Direct();
    void BringOneNear();
    void TakeBack();
    float DistanceOf(const Fighter& bot) const;

    Match& match;
    // By uid, the seconds for which they have yet to stand.
    OrderedMap<int32_t, float> standing;
    int32_t secondsOnTheGround = 0;
    int32_t secondsAlone = 0;
};

} // namespace practice
