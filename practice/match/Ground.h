#pragma once

// All that the server knows of a map, since it has no world of its own: where things can stand, where buildings do, and
// how high the land is. tools/make_maps.py writes it together with the map's scene.
//
//     std::optional<Ground> ground = Ground::Read(scene.mapUrl);
//     Vec3 start = ground->teams[teamIndex].front().position;
//     start.y = ground->HeightAt(start.x, start.z);

#include "practice/match/House.h"

#include <array>
#include <optional>
#include <string>
#include <vector>

namespace practice {

class Ground {
public:
    // Right on the land or on a floor, dry, and with room around it.
    struct Spot {
        engine::Vec3 position{};
        float yaw = 0;
    };
    struct Place {
        std::string name;
        engine::Vec3 position{};
        float radius = 0;
    };
    // The scene has an object for it, with the uid at the end of its name.
    struct Mark {
        int32_t uid = 0;
        engine::Vec3 position{};
        float radius = 0;
    };

    // By the rid of a row of MapInfo. None, and a fault, when something is missing or damaged.
    static std::optional<Ground> Read(int32_t mapRid);

    // Of the bare land, also under water and under houses.
    float HeightAt(float x, float z) const;
    // Of the feet of one who stands or swims there.
    float FootingAt(float x, float z) const { return std::max(HeightAt(x, z), heightAfloat); }
    // One whose feet are there swims.
    bool IsAfloat(engine::Vec3 feet) const;

    using Outline = std::vector<engine::Vec2>; // of a building; convex
    static bool IsWithin(const Outline& outline, engine::Vec2 point);
    static engine::Vec2 MiddleOf(const Outline& outline);

    // The one in whose rooms that is; null outside.
    const House* HouseAt(engine::Vec2 place) const;
    // Or furniture, on a ground floor. Only for two places that are close to each other.
    bool IsWallBetween(engine::Vec3 one, engine::Vec3 other) const;

    std::vector<Outline> outlines;
    std::vector<Outline> obstacles; // for whoever goes past: the same, but a house is one with the stairs outside
    std::vector<House> houses;      // which one can enter
    std::vector<Spot> indoorLoot;   // roofs too
    std::vector<Spot> outdoorLoot;
    std::vector<Spot> vehicles; // along roads
    std::vector<Spot> drops;    // under the open sky, with room for a titan
    std::vector<Spot> spawns;   // for whoever has no team's side to begin on
    std::array<std::vector<Spot>, 2> teams;
    std::vector<Place> places;
    std::vector<Mark> strongholds;
    float heightAfloat = 0;     // of a swimmer's feet
    std::vector<Mark> supplies; // the items that a client makes itself in a titan match

private:
    bool ReadPoints(const std::string& text);
    bool ReadHeights(const std::string& file);

    // The land is a square, and may be larger than the map.
    float corner = 0;
    float extent = 1;
    int32_t pointsAlong = 0;
    std::vector<float> heights;
};

} // namespace practice
