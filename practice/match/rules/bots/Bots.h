#pragma once

// Everybody but the person is a bot. The server only lets them stroll; to fight they need the world, so those who are
// near him are handed over to his client, until he leaves them far behind or dies. He has a while after landing to find
// a weapon first. When no enemy is near, a team from afar comes down by parachute, and so do mates whom he has lost.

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
    void ChooseWhoMoves(Fighter& bot);
    void BringOthersNear();
    void Drop(Fighter& bot, Vec3 wished, float leastFromPerson);
    void Recall(Fighter& bot);
    void OnDeath(Fighter& dead, const Blow&);
    void TakeBack();
    float DistanceOf(const Fighter& bot) const;

    Match& match;
    // By uid, the seconds for which they have yet to stand.
    OrderedMap<int32_t, float> standing;
    int32_t secondsOnTheGround = 0;
    int32_t secondsAlone = 0;
    int32_t secondsToNextVisit = 1;
};

} // namespace practice
