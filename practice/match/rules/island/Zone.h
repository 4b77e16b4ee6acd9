#pragma once

// The safe zone. Stage after stage it waits and then shrinks, and each second it hurts those who are outside. The bots
// whom the server moves run for it.

#include "practice/match/Match.h"

namespace practice {

class Zone final : public Trackable {
public:
    // On the ground: the second number is the world's z.
    struct Circle {
        bool Contains(Vec3 place) const { return glm::distance(Vec2(place.x, place.z), center) < radius; }
        Vec2 center{0};
        float radius = 0;
    };

    Zone(Match& match, bool held);

    // From 1. With a centre, both its circles lie around that.
    void Begin(int32_t stage, std::optional<Vec2> center = {});
    // Without waiting any longer.
    void Shrink();

    // 0 before the first.
    int32_t Stage() const { return stage; }
    // Where the poison's edge is, and where this stage takes it. Before the first stage both hold the whole map.
    Circle Edge() const;
    const Circle& Safe() const { return safe; }

    // No stage begins or shrinks unless somebody says so.
    bool held;

private:
    Row<fbs::SafeZone> RowOf(int32_t number) const;
    float SecondsOfShrinking() const;
    bool IsShrinking() const;
    Vec2 DryCenterNear(Vec2 center, float reach);
    void Advance(float seconds);
    void Describe();
    void Correct();
    void Poison();
    void SendBotsInside();

    Match& match;
    Random random;
    int32_t stage = 0;
    Circle from, safe;
    float secondsWaited = 0;
    float secondsShrunk = 0;
};

} // namespace practice
