#pragma once

// Makes the meshes of a Terrain. All places are seen from the terrain's corner.

#include "engine/land/Terrain.h"

namespace engine {

class TerrainMesher {
public:
    static constexpr float grassSquare = 12;

    explicit TerrainMesher(const Terrain& terrain);

    // Of the collider's grid, or the nearest that there is.
    Vec3 Point(glm::ivec2 at) const;
    Terrain::Level Make(const Terrain::Chunk& chunk, size_t level) const;
    Mesh MakeGrass(glm::ivec2 square) const;

private:
    // The two of a cell that is `step` cells of the collider wide.
    std::array<std::array<glm::ivec2, 3>, 2> Triangles(glm::ivec2 cell, int32_t step) const;
    // What the textures around a place have, by their weights.
    template<class T, class Of> T Blended(Vec3 place, const Of& of) const;
    Vec3 ColorAt(Vec3 place) const;

    void AddLand(Mesh& to, const std::array<glm::ivec2, 3>& triangle, int32_t step) const;
    void AddSea(Mesh& to, std::span<const Vec3> bed, float shade) const;
    void AddSkirts(Mesh& to, const Terrain::Chunk& chunk, int32_t step) const;
    void AddPatch(Mesh& to, const Patch& patch, const Terrain::Chunk& chunk, int32_t step, float alpha = 1) const;

    void CutIntoTiles(const Mesh& mesh, SceneList::Pass pass, int32_t side, std::vector<Terrain::Tile>& to) const;

    const Terrain& terrain;
    const TerrainCollider& ground;
    const glm::ivec2 cells;
    const Vec2 cellSize;
    // Far below everything where there is none.
    const float sea;
};

} // namespace engine
