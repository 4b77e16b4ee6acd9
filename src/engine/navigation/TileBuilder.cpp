/*
 * Turns the colliders around one tile into the bytes of a Detour tile, by way of Recast.
 * Ground::Read copies what is needed out of the scene, and Build then works from that copy, so it
 * can run beside the frames. Build draws the surfaces into columns of spans, fills convex pieces
 * and floods deep water, then finds the floors a walker fits on, joins them into polygons and
 * packs these. The steps hand their results on in members, so their order is fixed. Empty bytes
 * mean a tile without ways.
 */
#include "engine/navigation/TileBuilder.h"

#include "engine/base/Numbers.h"
#include "engine/land/Water.h"
#include "engine/object/GameObject.h"
#include "engine/physics/Physics.h"

#include <recastnavigation/DetourAlloc.h>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>

#include <algorithm>

namespace engine {

namespace {

// Recast counts heights in 13 bits: with these, from just below 0 to 800 m.
constexpr float cellHeight = 0.1f, lowestGround = -16;
// Degrees. Less than an actor manages, so that no way leads along its very limit.
constexpr float steepestWay = 44;

// The corners (0, 0, 0), (0, 0, 1), (1, 0, 0) face up. With two of them swapped they face down,
// and are no floor.
Vec3 FrontOf(std::span<const Vec3> corners) {
    return Normalize(glm::cross(corners[1] - corners[0], corners[2] - corners[0]));
}

float CellOf(const NavMesh::Size& size) { return NavMesh::TileSide / static_cast<float>(size.cellsAlongTile); }

// For a person 0.35 / (24 / 136) = 1.98, so 2 cells, and the border is 5.
int32_t RadiusOf(const NavMesh::Size& size) { return RoundToInt(size.radius / CellOf(size)); }

// It sees a little of its neighbours, so that both end their floors alike.
int32_t BorderOf(const NavMesh::Size& size) { return RadiusOf(size) + 3; }

} // namespace

void TileBuilder::Ground::Read(const NavMesh::Size& size, Vec2 corner) {
    const float border = CellOf(size) * static_cast<float>(BorderOf(size));
    const Vec2 from = corner - border, to = corner + NavMesh::TileSide + border;
    bounds = {{from.x, lowestGround, from.y}, {to.x, lowestGround + RC_SPAN_MAX_HEIGHT * cellHeight, to.y}};
    corners.clear();
    pieces.clear();
    // A piece keeps only its count of corners, so Build must walk both lists in this same order.
    Landscape::VisitIn(bounds, ~NavMesh::DoorLayers(), [this](const Landscape::Piece& piece) {
        corners.insert(corners.end(), piece.corners.begin(), piece.corners.end());
        pieces.push_back({piece.corners.size(), piece.convex});
    });
    const Ref<Water> water = Water::Active();
    waterLevel = water ? std::optional(water->Object().Position().y) : std::nullopt;
}

// In levels of 0.1 m a person is 18 high and climbs 3.
TileBuilder::TileBuilder(const NavMesh::Size& size, const Ground& ground)
    : size(size), ground(ground), bounds(ground.bounds), cell(CellOf(size)), radius(RadiusOf(size)),
      border(BorderOf(size)), height(RoundToInt(size.height / cellHeight)),
      climb(RoundToInt(size.stepHeight / cellHeight)) {}

std::vector<uint8_t> TileBuilder::Build(int32_t column, int32_t row) {
    const int32_t side = size.cellsAlongTile + 2 * border;
    if (!rcCreateHeightfield(&context, *columns, side, side, &bounds.lowest.x, &bounds.highest.x, cell, cellHeight)) {
        return {};
    }
    std::span<const Vec3> left = ground.corners;
    for (const Ground::Piece& piece : ground.pieces) {
        AddSurface(left.first(piece.corners));
        if (piece.convex) FillInside(left.first(piece.corners));
        left = left.subspan(piece.corners);
    }
    Flood();
    return FindFloors() && JoinFloors() ? Pack(column, row) : std::vector<uint8_t>();
}

void TileBuilder::AddSurface(std::span<const Vec3> piece) {
    const float leastUpness = std::cos(glm::radians(steepestWay));
    for (size_t i = 0; i < piece.size(); i += 3) {
        const std::span<const Vec3> corners = piece.subspan(i, 3);
        // The cosine of 44 degrees is 0.72: a slope of 40 has 0.77 and is floor, one of 50 has
        // 0.64 and is not. Steep faces are drawn too, since they stand in the way.
        const uint8_t area = FrontOf(corners).y > leastUpness ? RC_WALKABLE_AREA : RC_NULL_AREA;
        rcRasterizeTriangle(&context, &corners[0].x, &corners[1].x, &corners[2].x, area, *columns, 1);
    }
}

// Or the ground inside a rock or a container would be a place to go to.
void TileBuilder::FillInside(std::span<const Vec3> piece) {
    Vec3 lowest(Physics::Endless), highest(-Physics::Endless);
    for (const Vec3& corner : piece) {
        lowest = glm::min(lowest, corner - bounds.lowest);
        highest = glm::max(highest, corner - bounds.lowest);
    }
    if (highest.y - lowest.y < size.height) return;

    faces.clear();
    for (size_t i = 0; i < piece.size(); i += 3) {
        const Vec3 front = FrontOf(piece.subspan(i, 3));
        // As a plane: a point p is on the inner side when dot(front, p) <= w.
        faces.emplace_back(front, glm::dot(front, piece[i] - bounds.lowest));
    }
    const auto cellAt = [this](float metres) { return std::clamp(ToInteger(metres / cell), 0, columns->width - 1); };
    const auto level = [](float metres) {
        return static_cast<uint16_t>(std::clamp(ToInteger(metres / cellHeight), 0, RC_SPAN_MAX_HEIGHT));
    };
    for (int32_t z = cellAt(lowest.z); z <= cellAt(highest.z); ++z) {
        for (int32_t x = cellAt(lowest.x); x <= cellAt(highest.x); ++x) {
            const Vec2 middle = (Vec2(x, z) + 0.5f) * cell;
            float bottom = lowest.y, top = highest.y;
            for (auto face = faces.begin(); face != faces.end() && bottom < top; ++face) {
                // The face allows heights y with face.y * y <= room. Take a box 2 m high that
                // stands at 0, which is 16 above the lowest: its upper face gives 18 / 1 as the
                // top, its underside -16 / -1 = 16 as the bottom, so levels 160 to 180 are filled.
                // An upright face has no say in y, and only keeps or empties the column.
                const float room = face->w - face->x * middle.x - face->z * middle.y;
                if (face->y > 1e-4f) {
                    top = std::min(top, room / face->y);
                } else if (face->y < -1e-4f) {
                    bottom = std::max(bottom, room / face->y);
                } else if (room < 0) {
                    top = bottom;
                }
            }
            if (level(bottom) < level(top)) {
                // It brings no floor of its own. But where its top is within one level of the
                // surface already drawn, Recast keeps the walkable area of that, so one can still
                // stand on a crate.
                rcAddSpan(&context, *columns, x, z, level(bottom), level(top), RC_NULL_AREA, 1);
            }
        }
    }
}

// For one who swims there is a floor in deep water too, right under his feet.
void TileBuilder::Flood() {
    if (!ground.waterLevel || size.depthAfloat == 0) return;
    const float feet = *ground.waterLevel - size.depthAfloat - bounds.lowest.y;
    // With the water at 5 and the feet 1 m under it: 5 - 1 + 16 = 20 m, so level 200.
    const auto level = static_cast<uint32_t>(RoundToInt(feet / cellHeight));
    for (rcSpan* span : std::span(columns->spans, static_cast<size_t>(columns->width * columns->height))) {
        for (; span && span->smax < level; span = span->next) {
            // Only the highest span below the feet is raised, and only if the next one begins
            // above them. Otherwise the feet would be inside something solid.
            if (span->next && span->next->smin <= level) continue;
            span->smax = level;
            span->area = Dry;
        }
    }
}

bool TileBuilder::FindFloors() {
    // First, what rises from a floor by no more than climb becomes floor too. Then whatever lacks
    // headroom is struck out, such a step included.
    rcFilterLowHangingWalkableObstacles(&context, climb, *columns);
    rcFilterWalkableLowHeightSpans(&context, height, *columns);
    if (!rcBuildCompactHeightfield(&context, height, climb, *columns, *floors)) return false;
    if (ground.waterLevel) {
        // Nobody wades deeper than to his hips.
        const Vec3 tooDeep(bounds.highest.x, *ground.waterLevel - size.height / 2, bounds.highest.z);
        // With the surface at 5, a person's floors below 4.1 become Wet, and a titan's below 1.7
        // are struck out.
        const uint8_t area = size.depthAfloat > 0 ? Wet : RC_NULL_AREA;
        rcMarkBoxArea(&context, &bounds.lowest.x, &tooDeep.x, area, *floors);
    }
    // Last, so that the radius is also kept from water that was just struck out.
    return rcErodeWalkableArea(&context, radius, *floors);
}

// The least area of 2 square metres is 64 cells for a person and 11 for a titan.
bool TileBuilder::JoinFloors() {
    // In cells. Tables and the tops of crates are too small to count.
    const int32_t leastArea = RoundToInt(2 / (cell * cell));
    constexpr float outlineError = 1.1f;
    // Metres between the heights that are looked at, and how far the relief may be off.
    constexpr float reliefStep = 3, reliefError = 0.3f;
    if (!rcBuildLayerRegions(&context, *floors, border, leastArea)) return false;
    // Between the regions and the outlines, for these follow the numbers of the regions.
    PartWaterFromLand();
    return rcBuildContours(&context, *floors, outlineError, 0, *outlines) && outlines->nconts > 0 &&
           rcBuildPolyMesh(&context, *outlines, DT_VERTS_PER_POLYGON, *polygons) &&
           rcBuildPolyMeshDetail(&context, *polygons, *floors, reliefStep, reliefError, *relief);
}

// Recast lets one region have both, and takes all of it for what it meets first.
void TileBuilder::PartWaterFromLand() {
    const std::span areas(floors->areas, static_cast<size_t>(floors->spanCount));
    if (std::ranges::find(areas, Wet) == areas.end()) return;
    struct Place {
        int32_t x = 0, z = 0, span = 0;
    };
    // A part is a connected patch of one region and one area, and 0 stands for none yet. A beach
    // in region 3, half dry and half wet, becomes parts 1 and 2.
    std::vector<uint16_t> parts(areas.size());
    std::vector<Place> ahead;
    uint16_t count = 0;
    const auto isOfPart = [&](int32_t span, int32_t first) {
        return floors->spans[span].reg == floors->spans[first].reg && areas[span] == areas[first] && !parts[span];
    };
    const auto fillFrom = [&](Place first) {
        ahead.assign(1, first);
        parts[first.span] = ++count;
        while (!ahead.empty()) {
            const Place here = ahead.back();
            ahead.pop_back();
            for (int32_t side = 0; side < 4; ++side) {
                const int32_t neighbour = rcGetCon(floors->spans[here.span], side);
                if (neighbour == RC_NOT_CONNECTED) continue;
                Place next{here.x + rcGetDirOffsetX(side), here.z + rcGetDirOffsetY(side)};
                // A connection tells only which span of the neighbouring column it is, so the
                // index of that column's first span is added.
                next.span = static_cast<int32_t>(floors->cells[next.x + next.z * floors->width].index) + neighbour;
                if (!isOfPart(next.span, first.span)) continue;
                parts[next.span] = count;
                ahead.push_back(next);
            }
        }
    };
    for (int32_t z = 0; z < floors->height; ++z) {
        for (int32_t x = 0; x < floors->width; ++x) {
            const rcCompactCell& cell = floors->cells[x + z * floors->width];
            for (auto span = static_cast<int32_t>(cell.index), end = span + static_cast<int32_t>(cell.count);
                 span < end; ++span) {
                const uint16_t region = floors->spans[span].reg;
                // Region 0 is no floor. The border keeps its number, so that the outlines still
                // leave it out.
                if (region && !(region & RC_BORDER_REG) && !parts[span]) fillFrom({x, z, span});
            }
        }
    }
    for (size_t span = 0; span < parts.size(); ++span) {
        // Only now, for isOfPart compares the old numbers while the parts are being filled.
        if (parts[span]) floors->spans[span].reg = parts[span];
    }
    // Recast sizes its table of outlines by this. The parts run from 1 to count, so it is the
    // highest number in use.
    floors->maxRegions = count;
}

std::vector<uint8_t> TileBuilder::Pack(int32_t column, int32_t row) {
    std::transform(polygons->areas, polygons->areas + polygons->npolys, polygons->flags, FlagOf);
    dtNavMeshCreateParams tile{.verts = polygons->verts,
                               .vertCount = polygons->nverts,
                               .polys = polygons->polys,
                               .polyFlags = polygons->flags,
                               .polyAreas = polygons->areas,
                               .polyCount = polygons->npolys,
                               .nvp = polygons->nvp,
                               .detailMeshes = relief->meshes,
                               .detailVerts = relief->verts,
                               .detailVertsCount = relief->nverts,
                               .detailTris = relief->tris,
                               .detailTriCount = relief->ntris,
                               .tileX = column,
                               .tileY = row,
                               .walkableHeight = size.height,
                               .walkableRadius = size.radius,
                               // An edge is straight and the land under it is not, so two tiles differ on its height.
                               .walkableClimb = size.height / 2,
                               .cs = cell,
                               .ch = cellHeight};
    // Recast has already taken the border off these, so neighbouring tiles meet at their edges.
    rcVcopy(tile.bmin, polygons->bmin);
    rcVcopy(tile.bmax, polygons->bmax);

    uint8_t* bytes = nullptr;
    int32_t count = 0;
    if (!dtCreateNavMeshData(&tile, &bytes, &count)) return {};
    // Copied, for Detour's own memory must go back through dtFree, while a tile of the NavMesh
    // keeps a vector.
    std::vector<uint8_t> packed(bytes, bytes + count);
    dtFree(bytes);
    return packed;
}

} // namespace engine
