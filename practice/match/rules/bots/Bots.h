#pragma once

// The server only lets bots stroll; to fight they need the world, so those who are near a person are handed over to his
// client, until he leaves them far behind or dies. He has a while after landing to find a weapon first. When no enemy
// is near him, a team from afar comes down by parachute, and so do mates whom he has lost.

#include "practice/match/Match.h"

namespace practice {

class Bots final : public Trackable {
public:
    Bots(Match& match, bool peace);

    // He stands there from now on, and does nothing.
    void Place(Fighter& bot, Vec3 position, float yaw);
    // The server moves him there, from where he is.
    void Send(Fighter& bot, const Ground::Spot& spot, bool isRoad);
    // As soon as a client has seen him stand.
    void HandOver(Fighter& bot);
    // The farthest enemy of all people whom the server still moves. Null when there is none.
    Fighter* Spare() const;

    // Nobody is handed over, or brought near, unless somebody asks for it.
    bool peace;

private:
    // What a person has seen of others so far.
    struct Company {
        int32_t secondsOnTheGround = 0;
        int32_t secondsAlone = 0;
        int32_t secondsToNextVisit = 1;
        bool isTruce = true;
        bool isThere = false;
    };

    void Equip(Fighter& bot);
    void Advance(float seconds);
    void Direct();
    // Those who are on the ground.
    std::vector<const Fighter*> FindPlayers();
    void ChooseWhoMoves(Fighter& bot, const Fighter& person);
    void BringOthersNear(const Fighter& person);
    void Drop(Fighter& bot, Vec3 wished, float leastFromPeople);
    void Recall(Fighter& bot);
    void FreeBotsOf(const Fighter& person);
    void TakeBack(const Person& person);

    Match& match;
    // By uid, the seconds for which they have yet to stand.
    OrderedMap<int32_t, float> standing;
    // By the person's uid.
    OrderedMap<int32_t, Company> companies;
};

} // namespace practice
