#pragma once

// Finds where somebody of one size can walk in one square of the landscape. For the .cpp files of this folder.
//
// The colliders are cut into columns; of their tops those stay that are level, have room above and lie away from walls
// and edges; these are joined into polygons again.

#include "engine/navigation/NavMesh.h"
#include "engine/physics/Landscape.h"

#include <recastnavigation/Recast.h>

#include <memory>

namespace engine {

class TileBuilder {
public:
    // The square's corner with the lowest x and z.
    TileBuilder(const NavMesh::Size& size, Vec2 corner);

    // As Detour takes it. Empty when there is nowhere to stand.
    std::vector<uint8_t> Build(int32_t column, int32_t row);

private:
    template<class T> using Owned = std::unique_ptr<T, void (*)(T*)>;

    void AddSurface(const Landscape::Piece& piece);
    void FillInside(const Landscape::Piece& piece);
    bool FindFloors();
    bool JoinFloors();
    std::vector<uint8_t> Pack(int32_t column, int32_t row);

    NavMesh::Size size;
    float cell = 0;
    // In cells.
    int32_t radius = 0, border = 0, height = 0, climb = 0;
    Bounds bounds{};

    rcContext context{false};
    Owned<rcHeightfield> columns{rcAllocHeightfield(), rcFreeHeightField};
    Owned<rcCompactHeightfield> floors{rcAllocCompactHeightfield(), rcFreeCompactHeightfield};
    Owned<rcContourSet> outlines{rcAllocContourSet(), rcFreeContourSet};
    Owned<rcPolyMesh> polygons{rcAllocPolyMesh(), rcFreePolyMesh};
    Owned<rcPolyMeshDetail> relief{rcAllocPolyMeshDetail(), rcFreePolyMeshDetail};
};

} // namespace engine
