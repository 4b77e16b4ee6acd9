#pragma once

// What the TerrainCollider of its object looks like. It is drawn in square chunks, coarser with the distance. Their
// meshes are made a few with each picture, the nearest first, with the shadows of what stands on them by then;
// meanwhile coarser ones take their place.
//
//     - TerrainCollider: { extent: [3000, 3000], heightFile: ..., textures: [grass, sand], textureFile: ... }
//     - Terrain: { colors: [grass, sand], tufts: [1, 0], patchFile: maps/island/patches.bin }

#include "engine/land/Patch.h"
#include "engine/model/Palette.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/picture/Renderer.h"
#include "engine/picture/SceneList.h"

#include <map>

namespace engine {

class Terrain : public Renderer {
public:
    // For each texture of the collider: its colour, and how much grass grows on it, from 0 to 1.
    std::vector<Paint> colors;
    std::vector<float> tufts;
    // See Patch.h. Later ones cover earlier ones.
    std::string patchFile;

    // The more, the nearer the land grows coarse.
    float heightmapPixelError = 20;
    // Of the grass, which is seen to a quarter of this distance.
    float detailObjectDensity = 1;
    float detailObjectDistance = 180;
    // Makes later changes count.
    void Flush();

    void OnCreated() override;
    void Show(SceneList& list) override;

private:
    friend class TerrainMesher;
    static constexpr int32_t chunkCells = 32;
    // Each has half as many cells along a side as the one before, and begins so far away.
    static constexpr std::array<float, 5> levelFrom{0, 150, 400, 900, 1800};

    // Near chunks are cut into these, of which most are out of view.
    struct Tile {
        SceneList::Pass pass = SceneList::Pass::Opaque;
        std::shared_ptr<Mesh> mesh;
        Bounds box{Vec3(1e9f), Vec3(-1e9f)};
    };
    using Level = std::optional<std::vector<Tile>>;
    struct Chunk {
        glm::ivec2 firstCell{0};
        Vec3 lowest{0}, highest{0};
        std::vector<const Patch*> patches;
        std::array<Level, levelFrom.size()> levels;
        // For the picture that is being made.
        size_t wanted = 0;
        bool seen = false;
        float distance = 0;
    };
    void Divide();
    void FollowSeaAndSun(Vec3 eye);
    void Look(const SceneList& list, Chunk& chunk) const;
    void MakeWanted(SceneList& list);
    void ShowChunk(SceneList& list, const Chunk& chunk) const;
    void ShowGrass(SceneList& list);

    Ref<TerrainCollider> ground;
    std::vector<Patch> patches;
    std::vector<Chunk> chunks;
    std::vector<Chunk*> missing;
    // By the square that it grows on.
    std::map<std::pair<int32_t, int32_t>, std::shared_ptr<const Mesh>> grass;
    // What the meshes were made for: the height of the sea while it is seen from above, and the way to the sun.
    std::optional<float> sea;
    std::optional<Vec3> shadowsFrom;
};

} // namespace engine
