#pragma once

// Where somebody of one size can walk, and the ways between those places. It is made of square tiles, built from the
// colliders of the landscape, and knows only the tiles that it has. Doors count as open. Deep water is a wall, but for
// those who swim.

#include "engine/math/Math.h"

#include <memory>
#include <optional>
#include <vector>

class dtNavMesh;
class dtNavMeshQuery;
class dtQueryFilter;

namespace engine {

class NavMesh {
public:
    struct Size {
        float radius = 0, height = 0, stepHeight = 0;
        // Finer ones find narrower gaps, and take longer.
        int32_t cellsAlongTile = 0;
        // How deep the feet of one who swims hang under the surface. 0 for those who can't.
        float depthAfloat = 0;
    };
    static constexpr float TileSide = 24;
    // So far around whoever wants them there will be tiles.
    static constexpr float Reach = 2 * TileSide;
    static uint32_t DoorLayers();

    // Over x and z.
    NavMesh(const Size& size, Vec2 corner, Vec2 extent);
    ~NavMesh();

    // For small maps. These tiles stay.
    void BuildAll();
    // For large ones: who needs tiles says so in every frame, and those that nobody has wanted for a while go again.
    void WantAround(Vec3 place);
    // The missing one that is nearest to whoever wanted it. False when none was missing. It is built beside the frames,
    // and known a fixed number of them later: so a game goes alike on fast and on slow devices.
    bool BeginWanted();
    void AddFinished();
    // Waits for all that were begun.
    void AddBegun();
    void DropUnwanted();
    size_t TileCount() const { return known.size(); }

    // Both are on land.
    std::optional<Vec3> NearestPoint(Vec3 to, float within) const;
    // One that can be walked to from there, and is no farther than that over the ground.
    std::optional<Vec3> RandomPoint(Vec3 around, float within) const;

    enum class Way {
        None,    // there is no floor within reach of the start, or not yet
        Whole,   // it leads to the goal
        Nearest, // the goal can't be reached, and it ends as near as it can
        Stage,   // it leads as far as the tiles are known, or back to a floor: ask again on the way
    };
    // The start is not among the corners, the end is. Who swims still takes the way over land if it is not much longer.
    Way FindWay(Vec3 from, Vec3 to, std::vector<Vec3>& corners, bool swims = false) const;

private:
    struct Work;
    struct Tile {
        bool begun = false, known = false;
        float wantedAt = 0;
        std::vector<uint8_t> bytes;
    };
    struct Spot {
        uint32_t polygon = 0;
        Vec3 point{};
    };
    glm::ivec2 SquareAt(Vec3 place) const;
    // The first and the last within reach.
    std::pair<glm::ivec2, glm::ivec2> SquaresAround(Vec3 place) const;
    Tile& TileOf(glm::ivec2 square) { return tiles[IndexOf(square)]; }
    size_t IndexOf(glm::ivec2 square) const { return static_cast<size_t>(square.y * squares.x + square.x); }
    bool KnowsAround(Vec3 place) const;
    void Begin(glm::ivec2 square);
    void Add(Work& work);
    std::optional<Spot> SpotNear(Vec3 place, Vec3 within, const dtQueryFilter& floors) const;
    Way FindWayBack(Vec3 from, std::vector<Vec3>& corners, const dtQueryFilter& floors) const;

    Size size;
    Vec2 corner{};
    glm::ivec2 squares{};
    std::vector<Tile> tiles;
    std::vector<glm::ivec2> known;
    bool whole = false;
    std::optional<glm::ivec2> next;
    float nextDistance = 0;

    std::unique_ptr<dtNavMesh, void (*)(dtNavMesh*)> mesh;
    std::unique_ptr<dtNavMeshQuery, void (*)(dtNavMeshQuery*)> query;

    // They take turns.
    std::vector<Work> works;
    size_t nextWork = 0;
};

} // namespace engine
