#pragma once

// A player whom the server moves. It knows few walls, so he keeps to a stretch of road: up and down it, walking,
// running, crouching and crawling in turn. One who jumps with the player glides down to it first.

#include "practice/match/Detours.h"
#include "practice/match/Ground.h"
#include "protocol/Messages.h"

namespace practice {

class Stroller {
public:
    // `headStart`: how many seconds into his round he is, so that no two move alike.
    Stroller(const Ground::Spot& road, float headStart);

    void JumpFrom(engine::Vec3 plane, const Ground::Spot& toRoad);
    // To a spot that is no road, where he stays.
    void DropOnto(const Ground::Spot& spot, float height);
    // Across the land, around its buildings, and through the doors of one that the spot is in. At a spot that is no
    // road he stays.
    void RunTo(const Ground::Spot& spot, bool isRoad);
    // Where he strolls, or is on his way to.
    engine::Vec3 Home() const { return road.position; }
    // Within his reach, and on his way.
    std::optional<House::Door> DoorAhead() const;
    void Advance(float seconds, const Ground& ground);

    engine::Vec3 position;
    engine::Vec3 velocity;
    float yaw = 0;
    varno::fb::PlayerState state;

private:
    void Glide(float seconds);
    void Run(float seconds, const Ground& ground);
    void Stroll(float seconds, const Ground& ground);

    Ground::Spot road;
    Detours detours;
    float clock = 0;
    // Metres from the road's spot, and whether he goes the way it points.
    float along = 0;
    bool outwards = true;
    bool hasRoad = true;
    bool runs = false;
};

} // namespace practice
