#pragma once

// Finds where somebody of one size can walk in one square of the landscape. For the .cpp files of this folder.
//
// The colliders are cut into columns; of their tops those stay that are level, have room above and lie away from walls
// and edges; these are joined into polygons again. That takes longer than a frame has, so it happens on a thread of its
// own, and knows of the world only what was read for it.

#include "engine/navigation/NavMesh.h"
#include "engine/physics/Landscape.h"

#include <recastnavigation/Recast.h>

#include <memory>
#include <optional>
#include <span>
#include <vector>

namespace engine {

class TileBuilder {
public:
    // What a polygon is. Each has a flag of its own, since Detour passes over polygons without one.
    enum Area : uint8_t { Dry = RC_WALKABLE_AREA, Wet = Dry - 1 };
    static constexpr uint16_t FlagOf(uint8_t area) { return area == Wet ? 2 : 1; }

    // The landscape in a square and a little around it.
    struct Ground {
        struct Piece {
            size_t corners = 0;
            bool convex = false;
        };
        // On the main thread, and over what it held before. The corner is that with the lowest x and z.
        void Read(const NavMesh::Size& size, Vec2 corner);

        Bounds bounds{};
        // Three a triangle, one piece after the other.
        std::vector<Vec3> corners;
        std::vector<Piece> pieces;
        std::optional<float> waterLevel;
    };
    TileBuilder(const NavMesh::Size& size, const Ground& ground);

    // As Detour takes it. Empty when there is nowhere to stand.
    std::vector<uint8_t> Build(int32_t column, int32_t row);

private:
    template<class T> using Owned = std::unique_ptr<T, void (*)(T*)>;

    void AddSurface(std::span<const Vec3> piece);
    void FillInside(std::span<const Vec3> piece);
    void Flood();
    bool FindFloors();
    bool JoinFloors();
    void PartWaterFromLand();
    std::vector<uint8_t> Pack(int32_t column, int32_t row);

    NavMesh::Size size;
    const Ground& ground;
    const Bounds& bounds;
    float cell = 0;
    // In cells.
    int32_t radius = 0, border = 0, height = 0, climb = 0;
    std::vector<Vec4> faces;

    rcContext context{false};
    Owned<rcHeightfield> columns{rcAllocHeightfield(), rcFreeHeightField};
    Owned<rcCompactHeightfield> floors{rcAllocCompactHeightfield(), rcFreeCompactHeightfield};
    Owned<rcContourSet> outlines{rcAllocContourSet(), rcFreeContourSet};
    Owned<rcPolyMesh> polygons{rcAllocPolyMesh(), rcFreePolyMesh};
    Owned<rcPolyMeshDetail> relief{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

} // namespace engine
