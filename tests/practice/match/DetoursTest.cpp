/*
 * Walks the legs that Detours proposes, past a long wall and a house, and checks that they reach
 * the goal without entering the house.
 */
#include "practice/match/Detours.h"

#include <gtest/gtest.h>

namespace {

using namespace practice;
using engine::Vec2;

Ground::Outline Block(Vec2 low, Vec2 high) { return {low, {high.x, low.y}, high, {low.x, high.y}}; }

TEST(Detours, WhoFindsNoEndOfAWallClimbsOverItAndGoesAroundTheHouseBehindIt) {
    Ground ground;
    constexpr float piece = 6;
    for (float along = -10 * piece; along < 10 * piece; along += piece) {
        ground.obstacles.push_back(Block({10, along}, {11, along + piece}));
    }
    ground.obstacles.push_back(Block({30, -5}, {40, 5}));
    const Vec2 goal(60, 0);
    Detours detours;
    Vec2 place(0);
    int32_t legs = 0;
    // Getting the same place back means that there is nowhere left to go, which ends the walk.
    for (Vec2 next = detours.Next(place, goal, ground); next != place; next = detours.Next(place, goal, ground)) {
        for (float along = 0; along < 1; along += 0.01f) {
            EXPECT_FALSE(Ground::IsWithin(ground.obstacles.back(), glm::mix(place, next, along)));
        }
        place = next;
        // A route that went in circles would otherwise hang the test.
        ASSERT_LT(++legs, 20);
    }
    EXPECT_EQ(place, goal);
}

} // namespace
