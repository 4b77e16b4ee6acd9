/*
 * Draws the ground in square chunks at several levels of detail, with grass around the eye. For
 * each picture Show first drops what a changed sea or sun has made stale, divides the ground if
 * there are no chunks, lets Look choose a level for each chunk, has MakeWanted build missing ones,
 * and then draws. TerrainMesher reads the sea and the sun from this object, so FollowSeaAndSun
 * must run before anything is made. Chunks point into the patches, and the list of missing ones
 * points into the chunks, so neither may be changed while those pointers are in use.
 */
#include "engine/land/Terrain.h"

#include "engine/base/Faults.h"
#include "engine/base/Numbers.h"
#include "engine/land/Light.h"
#include "engine/land/TerrainMesher.h"
#include "engine/land/Water.h"
#include "engine/picture/SceneList.h"

#include <algorithm>

namespace engine {

DESCRIBE(Terrain, Renderer) {
    fields("colors", &Terrain::colors);
    fields("tufts", &Terrain::tufts);
    fields("patchFile", &Terrain::patchFile);
    fields("heightmapPixelError", &Terrain::heightmapPixelError);
    fields("detailObjectDensity", &Terrain::detailObjectDensity);
    fields("detailObjectDistance", &Terrain::detailObjectDistance);
}

void Terrain::OnCreated() {
    ground = Object().Get<TerrainCollider>();
    if (!ground) Faults::Report("the terrain '{}' has no TerrainCollider", Object().Name());
    if (!patchFile.empty()) patches = Patch::ReadAll(patchFile);
}

// The next Show divides the ground anew and so measures the heights again, but the patch file is
// not read again.
void Terrain::Flush() {
    chunks.clear();
    grass.clear();
}

void Terrain::Divide() {
    const TerrainMesher mesher(*this);
    for (int32_t row = 0; row < ground->rows - 1; row += chunkCells) {
        for (int32_t column = 0; column < ground->columns - 1; column += chunkCells) {
            Chunk& chunk = chunks.emplace_back(Chunk{.firstCell = {column, row}});
            chunk.lowest = chunk.highest = mesher.Point(chunk.firstCell);
            // A chunk of 32 by 32 cells has 33 by 33 points, the outer ones shared with its
            // neighbours. Beyond the last row or column Point repeats the edge, so a chunk there
            // may be smaller.
            for (int32_t i = 0; i < (chunkCells + 1) * (chunkCells + 1); ++i) {
                const Vec3 point =
                    mesher.Point(chunk.firstCell + glm::ivec2(i % (chunkCells + 1), i / (chunkCells + 1)));
                chunk.lowest = glm::min(chunk.lowest, point);
                chunk.highest = glm::max(chunk.highest, point);
            }
            // The mesher lifts the flooded bed to the surface, so the box has to reach up to it
            // too, or the chunk could be taken for unseen.
            if (const Ref<Water> water = Water::Active()) {
                chunk.highest.y = std::max(chunk.highest.y, water->Object().Position().y - ground->Origin().y);
            }
            const Vec2 low(chunk.lowest.x, chunk.lowest.z), high(chunk.highest.x, chunk.highest.z);
            for (const Patch& patch : patches) {
                if (patch.Touches(low, high)) chunk.patches.push_back(&patch);
            }
        }
    }
}

void Terrain::Show(SceneList& list) {
    if (!ground || !ground->Complete()) return;
    FollowSeaAndSun(list.Eye());
    if (chunks.empty()) Divide();
    for (Chunk& chunk : chunks) Look(list, chunk);
    MakeWanted(list);
    for (const Chunk& chunk : chunks) {
        if (chunk.seen) ShowChunk(list, chunk);
    }
    ShowGrass(list);
}

void Terrain::FollowSeaAndSun(Vec3 eye) {
    const Sunlight light = Light::Now();
    const auto sunNow = light.shadows && light.toSun.y > 0.2f ? std::optional(light.toSun) : std::nullopt;
    // Shadows are part of the chunk meshes, so a sun that has moved at all throws everything away.
    // Below the limit there is no direction to compare, and a low sun can move without any meshes
    // being lost.
    if (sunNow != std::exchange(shadowsFrom, sunNow)) Flush();

    const Ref<Water> water = Water::Active();
    std::optional<float> seaNow;
    if (water && eye.y >= water->Object().Position().y) seaNow = water->Object().Position().y - ground->Origin().y;
    if (seaNow == sea) return;
    // A diver sees the bed, which only the chunks at the shore and in the sea have.
    for (Chunk& chunk : chunks) {
        // An empty optional is less than any height, so this takes the higher of the old and the
        // new sea, or the only one. When a sea at 0 appears, a chunk reaching down to -3 is made
        // again and one that starts at 2 is kept.
        if (chunk.lowest.y < std::max(sea, seaNow)) chunk.levels = {};
    }
    sea = seaNow;
}

void Terrain::Look(const SceneList& list, Chunk& chunk) const {
    const Vec3 origin = ground->Origin(), eye = list.Eye() - origin;
    chunk.distance = glm::distance(eye, glm::clamp(eye, chunk.lowest, chunk.highest));
    // What the player has left far behind gives its memory back.
    for (size_t finer = 0; finer + 2 < levelFrom.size() && chunk.distance > levelFrom[finer + 2]; ++finer) {
        // At 500 metres level 0 goes, as level 2 begins at 400, but level 1 stays until 900. The
        // spare level keeps a chunk near a border from being remade at each step to and fro.
        if (list.Seeming(chunk.distance) > levelFrom[finer + 2]) chunk.levels[finer] = {};
    }
    chunk.seen =
        list.Sees(origin + (chunk.lowest + chunk.highest) / 2.0f, glm::distance(chunk.lowest, chunk.highest) / 2);
    // What lies behind the player is made ready too: he may turn round at any time, though not with a sight at his eye.
    const float seeming = std::max(list.Seeming(chunk.distance), chunk.seen ? 0 : chunk.distance);
    // With a pixel error of 20 the factor is 1, and 500 metres gives level 2. With 80 the factor
    // is 2, so the same chunk counts as 1000 metres away and gets level 3.
    chunk.wanted = 0;
    while (chunk.wanted + 1 < levelFrom.size() &&
           seeming * std::sqrt(heightmapPixelError / 20) >= levelFrom[chunk.wanted + 1]) {
        ++chunk.wanted;
    }
}

void Terrain::MakeWanted(SceneList& list) {
    missing.clear();
    for (Chunk& chunk : chunks) {
        if (!chunk.levels[chunk.wanted] && (chunk.seen || !list.IsComplete())) missing.push_back(&chunk);
    }
    std::ranges::sort(missing, {}, [](const Chunk* chunk) { return std::pair(!chunk->seen, chunk->distance); });
    for (Chunk* chunk : missing) {
        // ShowChunk searches until it finds a level, so a seen chunk must have at least one by
        // then. Hence the flag is set for a seen chunk that has none. A level without tiles still
        // counts as made.
        const bool isBare = std::ranges::none_of(chunk->levels, &Level::has_value);
        list.MakeInTime([&] { chunk->levels[chunk->wanted] = TerrainMesher(*this).Make(*chunk, chunk->wanted); },
                        chunk->seen && (isBare || list.IsComplete()));
    }
}

void Terrain::ShowChunk(SceneList& list, const Chunk& chunk) const {
    const Vec3 origin = ground->Origin(), eye = list.Eye() - origin;
    // Until the right one is made, a finer one will do, or else a coarser one.
    size_t level = chunk.wanted;
    while (level > 0 && !chunk.levels[level]) --level;
    while (!chunk.levels[level]) ++level;
    for (const Tile& tile : *chunk.levels[level]) {
        if (!list.Sees(origin + tile.box.Center(), glm::length(tile.box.Size()) / 2)) continue;
        const float away = glm::distance(eye, glm::clamp(eye, tile.box.lowest, tile.box.highest));
        // Seen from the side, a shadow is thinner than a pixel.
        const float height = std::max({eye.y - tile.box.lowest.y, tile.box.highest.y - eye.y, 2.0f});
        // With the eye 10 metres above the foot of the tile, its shadows are left out beyond 400
        // metres. The limit is never below 80 nor above 700.
        if (tile.pass == SceneList::Pass::Shade && list.Seeming(away) > std::min(height * 40, 700.0f)) continue;
        // After what stands on it.
        list.AddFacets(tile.pass, tile.mesh, {&Object().ToWorld(), 1}, away + 100);
    }
}

void Terrain::ShowGrass(SceneList& list) {
    constexpr float side = TerrainMesher::grassSquare;
    const Vec3 origin = ground->Origin(), eye = list.Eye() - origin;
    const float reach = detailObjectDistance / 4;
    // With a reach of 45 and the eye at 100, the squares run from 4 to 12. The clamp keeps the
    // index within an integer's range wherever the eye is.
    const auto squareAt = [&](float metres) { return ToInteger(std::floor(std::clamp(metres, -1e5f, 1e5f) / side)); };
    if (tufts.empty()) return;
    if (grass.size() > 400) grass.clear();
    for (int32_t z = squareAt(eye.z - reach); z <= squareAt(eye.z + reach); ++z) {
        for (int32_t x = squareAt(eye.x - reach); x <= squareAt(eye.x + reach); ++x) {
            Vec3 middle = origin + (Vec3(x, 0, z) + 0.5f) * side;
            middle.y = ground->HeightAt(middle.x, middle.z);
            const float distance = glm::distance(middle, list.Eye());
            if (distance > reach || !list.Sees(middle, side)) continue;
            // A reference into the map, which stays good while other squares are added. If there
            // is no time to make the mesh, the entry stays null and is tried again with the next
            // picture.
            std::shared_ptr<const Mesh>& mesh = grass[{x, z}];
            const auto make = [&] { mesh = std::make_shared<Mesh>(TerrainMesher(*this).MakeGrass({x, z})); };
            if (!mesh && !list.MakeInTime(make, list.IsComplete())) continue;
            // It grows out of the ground as one comes nearer.
            glm::mat4 place = Object().ToWorld();
            // With a reach of 45 metres the grass stands fully from 27 metres on, is 0.2 lower at
            // 36, and 0.4 lower at the very end, which is more than its blades are high.
            place[3].y -= 0.4f * InverseLerp(reach * 0.6f, reach, distance);
            list.AddFacets(SceneList::Pass::Opaque, mesh, {&place, 1}, distance);
        }
    }
}

} // namespace engine
