/*
 * Turns the collider's height grid into the meshes of one chunk at one level, or of one square of
 * grass. Make gathers land, painted patches and shadows in three meshes, each a row of convex
 * faces, and then sorts the faces into tiles that can be left out of view one by one. Land,
 * patches and shadows all start from the same triangles and are cut by the same Offcut, which is
 * why they fit each other exactly. The sea level is taken once, in the constructor, so a mesher is
 * meant to be used at once and not kept.
 */
#include "engine/land/TerrainMesher.h"

#include "engine/base/Numbers.h"
#include "engine/land/Shadows.h"
#include "engine/land/Water.h"
#include "engine/model/Facets.h"
#include "engine/physics/Physics.h"

#include <algorithm>

namespace engine {

namespace {

// A convex face, of which straight cuts take parts away.
class Offcut {
public:
    // The face may have at most 20 corners. Only the first `count` entries of the array are ever
    // set.
    explicit Offcut(std::span<const Vec3> face) : count(face.size()) { std::ranges::copy(face, corners.begin()); }
    // Fewer than three corners enclose nothing, so they are given out as an empty face.
    std::span<const Vec3> Corners() const { return {corners.data(), count > 2 ? count : 0}; }

    // The part where `inside` is not below 0.
    template<class Inside> Offcut& Keep(const Inside& inside) {
        // Goes round the edges of a copy while the result is written over the original. `inside`
        // must change evenly along an edge for the crossing to be right: with 1 at one end and -3
        // at the other, the new corner lies a quarter of the way. An edge adds at most two
        // corners, so the loop stops while there is still room for both.
        const Offcut whole = *this;
        count = 0;
        for (size_t i = 0; i < whole.count && count + 2 <= corners.size(); ++i) {
            const Vec3 from = whole.corners[i], to = whole.corners[(i + 1) % whole.count];
            const float here = inside(from), there = inside(to);
            if (here >= 0) corners[count++] = from;
            if ((here < 0) != (there < 0)) corners[count++] = from + (to - from) * (here / (here - there));
        }
        return *this;
    }
    Offcut& Above(float height) {
        return Keep([=](Vec3 corner) { return corner.y - height; });
    }
    Offcut& Below(float height) {
        return Keep([=](Vec3 corner) { return height - corner.y; });
    }

private:
    std::array<Vec3, 20> corners;
    size_t count;
};

// Lit as if it were steeper, so that gentle hills show.
Vec3 ReliefOf(std::span<const Vec3> face) { return facets::NormalOf(face) * Vec3(1.5f, 1, 1.5f); }

// No two triangles are quite alike, or a plain would be one blank sheet.
float ShadeOf(const std::array<glm::ivec2, 3>& triangle, int32_t step) {
    // The third number is `step` for one triangle of a cell and `-step` for the other, so the two
    // differ. A noise of 0.9 gives 1.02 up to a step of 2, and 1.012 beyond, where the triangles
    // are larger.
    const float noise = facets::Noise(triangle[0].x, triangle[0].y, triangle[1].y - triangle[0].y) - 0.5f;
    return 1 + noise * (step > 2 ? 0.03f : 0.05f);
}

} // namespace

// A grid of 1025 columns has 1024 cells, and an extent of 3000 makes each about 2.93 wide. `cells`
// has to be declared before `cellSize`, which is worked out from it. The terrain must have its
// ground by now.
TerrainMesher::TerrainMesher(const Terrain& terrain)
    : terrain(terrain), ground(*terrain.ground), cells(ground.columns - 1, ground.rows - 1),
      cellSize(ground.extent / Vec2(cells)), sea(terrain.sea.value_or(-1e9f)) {}

Vec3 TerrainMesher::Point(glm::ivec2 at) const {
    // A coarse step may reach past the last cell; its corners are then drawn back to the edge.
    // Only the upper end is held, so indices must not be negative.
    at = glm::min(at, cells);
    const Vec2 flat = Vec2(at) * cellSize;
    return {flat.x, ground.Height(at.x, at.y), flat.y};
}

std::array<std::array<glm::ivec2, 3>, 2> TerrainMesher::Triangles(glm::ivec2 cell, int32_t step) const {
    const glm::ivec2 right = cell + glm::ivec2(step, 0), far = cell + glm::ivec2(0, step);
    // Both are split along the line from right to far and wound the same way, facing up.
    return {{{cell, far, right}, {cell + step, right, far}}};
}

template<class T, class Of> T TerrainMesher::Blended(Vec3 place, const Of& of) const {
    const glm::ivec2 size(ground.textureColumns, ground.textureRows);
    // The half puts the value of a texture cell at its middle. With 100 columns over 3000 metres,
    // a place at 300 comes to 9.5, so columns 9 and 10 count half each. At the border the
    // outermost cell stands in for the one beyond.
    const Vec2 at = Vec2(place.x, place.z) / ground.extent * Vec2(size) - 0.5f, part = glm::fract(at);
    T sum{0};
    float all = 0;
    for (const glm::ivec2& next : {glm::ivec2(0, 0), {1, 0}, {0, 1}, {1, 1}}) {
        const glm::ivec2 cell = glm::min(glm::max(glm::ivec2(glm::floor(at)) + next, 0), size - 1);
        const Vec2 share = glm::mix(1.0f - part, part, Vec2(next));
        size_t texture = 0;
        for (const float weight : ground.TextureWeights(cell.x, cell.y)) {
            sum += of(texture++) * weight * share.x * share.y;
            all += weight * share.x * share.y;
        }
    }
    // Dividing by the sum means that the weights need not add up to 1. Where all are zero the
    // first texture is taken.
    return all > 0 ? sum / all : of(0);
}

Vec3 TerrainMesher::ColorAt(Vec3 place) const {
    const std::vector<Paint>& colors = terrain.colors;
    return Blended<Vec3>(place,
                         [&](size_t texture) { return texture < colors.size() ? colors[texture].Rgb() : Vec3(0.5f); });
}

Terrain::Level TerrainMesher::Make(const Terrain::Chunk& chunk, size_t level) const {
    // Level 3 makes cells 8 wide, four along a chunk's side. Each step has to divide the 32 cells
    // of a chunk, or its last row would reach into the neighbour.
    const int32_t step = 1 << level;
    const glm::ivec2 end = glm::min(chunk.firstCell + Terrain::chunkCells, cells);
    Mesh land, paint, shade;
    for (int32_t row = chunk.firstCell.y; row < end.y; row += step) {
        for (int32_t column = chunk.firstCell.x; column < end.x; column += step) {
            for (const auto& triangle : Triangles({column, row}, step)) AddLand(land, triangle, step);
        }
    }
    AddSkirts(land, chunk, step);
    for (const Patch* patch : chunk.patches) {
        // A patch seen to 500 metres is put into levels 0, 1 and 2, which begin at 0, 150 and 400.
        // One with 0 is put into all of them.
        if (patch->seenTo == 0 || patch->seenTo > Terrain::levelFrom[level]) AddPatch(paint, *patch, chunk, step);
    }
    if (terrain.shadowsFrom && level < 3) {
        const Shadows shadows(ground, *terrain.shadowsFrom, {chunk.lowest, chunk.highest}, Terrain::levelFrom[level]);
        for (const Patch& patch : shadows.Patches()) AddPatch(shade, patch, chunk, step, 0.3f);
    }
    std::vector<Terrain::Tile> tiles;
    // At level 0 the land falls into 2 by 2 tiles, and paint and shadows into 4 by 4. Farther
    // levels stay whole.
    CutIntoTiles(land, SceneList::Pass::Opaque, level == 0 ? 16 : 0, tiles);
    CutIntoTiles(paint, SceneList::Pass::Paint, level == 0 ? 8 : 0, tiles);
    CutIntoTiles(shade, SceneList::Pass::Shade, level == 0 ? 8 : 0, tiles);
    return tiles;
}

// Of so many cells along a side; with 0 it stays whole. No face is larger than a cell.
void TerrainMesher::CutIntoTiles(const Mesh& mesh, SceneList::Pass pass, int32_t side,
                                 std::vector<Terrain::Tile>& to) const {
    std::map<std::pair<int32_t, int32_t>, Terrain::Tile> tiles;
    for (size_t at = 0; at < mesh.triangles.size();) {
        // The triangles of a face all begin with its first corner.
        const uint32_t first = mesh.triangles[at];
        size_t count = 2;
        // This counts the corners of a face: two triangles with the same first corner make four.
        // It relies on the corners of each face lying one after another in the mesh.
        for (; at < mesh.triangles.size() && mesh.triangles[at] == first; at += 3) ++count;
        const std::span face = std::span(mesh.vertices).subspan(first, count);
        const Vec3 within = (face[0].position + face[1].position + face[2].position) / 3.0f;
        // The whole face goes where the middle of its first three corners is, so nothing is split.
        // Boxes grow with what they are given and may overlap.
        const glm::ivec2 square = side ? glm::ivec2(Vec2(within.x, within.z) / cellSize) / side : glm::ivec2(0);
        Terrain::Tile& tile = tiles[{square.x, square.y}];
        if (!tile.mesh) tile = {.pass = pass, .mesh = std::make_shared<Mesh>()};
        for (const Vertex& corner : face) {
            tile.mesh->vertices.push_back(corner);
            tile.box = {glm::min(tile.box.lowest, corner.position), glm::max(tile.box.highest, corner.position)};
        }
        facets::Close(*tile.mesh, count);
    }
    for (auto& [square, tile] : tiles) to.push_back(std::move(tile));
}

void TerrainMesher::AddLand(Mesh& to, const std::array<glm::ivec2, 3>& triangle, int32_t step) const {
    const std::array face{Point(triangle[0]), Point(triangle[1]), Point(triangle[2])};
    // Taken from the uncut triangle, so that what the sea leaves of it is lit like the whole.
    const Vec3 normal = ReliefOf(face);
    const float shade = ShadeOf(triangle, step);
    Offcut dry(face);
    // With all three corners under the sea, nothing of the dry face is left. With one or two, the
    // shore runs straight through the triangle.
    if (std::min({face[0].y, face[1].y, face[2].y}) < sea) {
        AddSea(to, face, shade);
        dry.Above(sea);
    }
    for (const Vec3& corner : dry.Corners())
        to.vertices.push_back(facets::Corner(corner, normal, ColorAt(corner) * shade));
    facets::Close(to, dry.Corners().size());
}

// Water hides its bed, so the bed is lifted to the surface and coloured by its depth. The open sea is the Water's.
void TerrainMesher::AddSea(Mesh& to, std::span<const Vec3> bed, float shade) const {
    constexpr float surf = 0.12f, deep = 9;
    // Where the whole triangle is deeper than 9 metres the Water's disc is enough.
    if (std::ranges::all_of(bed, [&](Vec3 corner) { return corner.y < sea - deep; })) return;
    // There is a Water here, since only one that is active gives the terrain a sea, and without a
    // sea no corner is below it.
    const Water& water = *Water::Active();
    const auto add = [&](const Offcut& part, float foam) {
        for (const Vec3& corner : part.Corners()) {
            const float toEdge = std::min({corner.x, corner.z, ground.extent.x - corner.x, ground.extent.y - corner.z});
            // At a depth of 3 the share of the shallow colour is two thirds squared, about 0.44,
            // and from 9 on it is none. It also fades over the last 40 metres before the terrain's
            // edge, so that the colour there meets that of the open sea.
            const float shallow = std::pow(Clamp01(1 - (sea - corner.y) / deep), 2.0f) * Clamp01(toEdge / 40);
            const Vec3 color = Lerp(water.color.Rgb(), water.shallows.Rgb() * shade, shallow);
            to.vertices.push_back(
                facets::Corner({corner.x, sea, corner.z}, Up, Lerp(color, Vec3(1), foam), facets::glows));
        }
        facets::Close(to, part.Corners().size());
    };
    // The bed is cut by its own height before it is flattened, so the foam follows the shore: a
    // strip down to a depth of 0.12 is three quarters white, and the rest has none.
    add(Offcut(bed).Below(sea).Above(sea - surf), 0.75f);
    add(Offcut(bed).Below(sea - surf), 0);
}

// A wall down from each edge closes the gap towards a neighbour of another level.
void TerrainMesher::AddSkirts(Mesh& to, const Terrain::Chunk& chunk, int32_t step) const {
    glm::ivec2 at = chunk.firstCell;
    // The wall is as deep as a cell of this level is wide, since coarser cells can leave larger
    // gaps.
    const Vec3 down = -Up * cellSize.x * static_cast<float>(step);
    for (const glm::ivec2& way : {glm::ivec2(1, 0), {0, 1}, {-1, 0}, {0, -1}}) {
        for (int32_t gone = 0; gone < Terrain::chunkCells; gone += step, at += way * step) {
            const Vec3 from = Point(at), next = Point(at + way * step), color = ColorAt(from);
            // The sea's surface is flat at every level and leaves no gap to close.
            if (from.y < sea || next.y < sea) continue;
            facets::Add(to, {facets::Corner(from, Up, color), facets::Corner(next, Up, color),
                             facets::Corner(next + down, Up, color), facets::Corner(from + down, Up, color)});
        }
    }
}

// Cut out of the very triangles that it lies on, so that it neither floats nor sinks in.
void TerrainMesher::AddPatch(Mesh& to, const Patch& patch, const Terrain::Chunk& chunk, int32_t step,
                             float alpha) const {
    const glm::ivec2 last = glm::min(chunk.firstCell + Terrain::chunkCells, cells) - 1;
    const auto cellAt = [&](Vec2 place) {
        // Held within the chunk and rounded down to a cell of this level: with a step of 4, cell
        // 37 becomes 36. That only works because chunks begin at multiples of the step.
        return glm::ivec2(glm::clamp(place / cellSize, Vec2(chunk.firstCell), Vec2(last))) / step * step;
    };
    const glm::ivec2 from = cellAt(patch.lowest), until = cellAt(patch.highest);
    for (int32_t row = from.y; row <= until.y; row += step) {
        for (int32_t column = from.x; column <= until.x; column += step) {
            for (const auto& triangle : Triangles({column, row}, step)) {
                const std::array face{Point(triangle[0]), Point(triangle[1]), Point(triangle[2])};
                Offcut part(face);
                // One cut for each edge of the patch, which must be convex. What is left is the
                // part of the triangle inside all of them, and the loop ends as soon as that is
                // nothing.
                for (size_t edge = 0; edge < patch.corners.size() && !part.Corners().empty(); ++edge) {
                    part.Keep([&](Vec3 corner) { return patch.Inside(edge, {corner.x, corner.z}); });
                }
                if (part.Corners().empty()) continue;
                // The patch follows the unevenness of the land below it by half.
                const Vec3 normal = ReliefOf(face), color = patch.color * Lerp(1, ShadeOf(triangle, step), 0.5f);
                // Above changes the part itself, so the count given to Close below is that of the
                // corners left over the sea.
                for (const Vec3& corner : part.Above(sea).Corners()) {
                    to.vertices.push_back(facets::Corner(corner, normal, color, 0, alpha));
                }
                facets::Close(to, part.Corners().size());
            }
        }
    }
}

Mesh TerrainMesher::MakeGrass(glm::ivec2 square) const {
    const Vec2 low = Vec2(square) * grassSquare;
    std::vector<const Patch*> bare;
    for (const Patch& patch : terrain.patches) {
        if (patch.Touches(low, low + grassSquare)) bare.push_back(&patch);
    }
    const std::vector<float>& tufts = terrain.tufts;
    const Vec3 origin = ground.Origin();
    Mesh mesh;
    for (int32_t tuft = 0; tuft < 40; ++tuft) {
        // The numbers hang on the square and the tuft alone, so a square that was thrown away
        // grows back the same. Each tuft has 16 to itself, of which 0 to 7 are used.
        const auto noise = [&](int32_t which) { return facets::Noise(square.x, square.y, tuft * 16 + which); };
        const Vec2 flat = low + Vec2(noise(0), noise(1)) * grassSquare;
        if (flat != glm::clamp(flat, Vec2(0), ground.extent)) continue;
        const Vec3 foot(flat.x, ground.HeightAt(origin.x + flat.x, origin.z + flat.y) - origin.y, flat.y);
        const float growth =
            Blended<float>(foot, [&](size_t texture) { return texture < tufts.size() ? tufts[texture] : 0; });
        // A growth of 0.5 at density 1 lets about half of the 40 tufts stand. More than 40 there
        // cannot be, whatever the density.
        if (noise(2) >= growth * terrain.detailObjectDensity || foot.y < sea) continue;
        if (std::ranges::any_of(bare, [&](const Patch* patch) { return patch->Contains(flat); })) continue;
        // Nor does it grow through floors.
        const std::optional<Hit> over = Physics::CastRay(origin + foot + Up * 0.6f, -Up, 0.58f, Layers::All, false);
        if (over && !over->collider->Body()) continue;

        const Vec3 color = ColorAt(foot), tipColor = noise(3) < 0.06f ? Vec3(1, 0.95f, 0.6f) : color * 1.18f;
        for (int32_t blade = 0; blade < 3; ++blade) {
            const Quat turn = FromEuler(0, 120 * (static_cast<float>(blade) + noise(4)), 0);
            const Vertex left = facets::Corner(foot + turn * Vec3(-0.06f, -0.03f, 0.03f), Up, color * 0.78f);
            const Vertex right = facets::Corner(foot + turn * Vec3(0.06f, -0.03f, 0.03f), Up, color * 0.78f);
            const Vertex tip =
                facets::Corner(foot + turn * Vec3(0, 0.18f + 0.2f * noise(5 + blade), 0.16f), Up, tipColor);
            facets::Add(mesh, {left, tip, right});
            // The same three corners in reverse order give the blade a back, so it is seen from
            // both sides.
            const auto last = static_cast<uint32_t>(mesh.vertices.size() - 1);
            mesh.triangles.insert(mesh.triangles.end(), {last, last - 1, last - 2});
        }
    }
    return mesh;
}

} // namespace engine
