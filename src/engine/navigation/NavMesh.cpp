/*
 * Keeps the ways for one size of walker as a Detour mesh of square tiles. Begin reads the
 * colliders of a square at once and leaves the building to std::async, and Add later puts the
 * bytes into the mesh. On large maps WantAround notes the nearest missing tile, BeginWanted begins
 * it, AddFinished adds it and DropUnwanted takes it away again; after BuildAll the wishes do
 * nothing. The searches for places and ways turn a place into a polygon with SpotNear first.
 */
#include "engine/navigation/NavMesh.h"

#include "engine/base/Faults.h"
#include "engine/base/Numbers.h"
#include "engine/navigation/TileBuilder.h"
#include "engine/object/Layers.h"
#include "engine/time/Random.h"
#include "engine/time/Time.h"

#include <recastnavigation/DetourNavMeshQuery.h>

#include <array>
#include <future>

namespace engine {

namespace {

// Detour has 22 bits for both.
constexpr int32_t mostTiles = 4096, mostPolygonsInTile = 1024;
constexpr int32_t mostSearched = 4096, mostOnWay = 512;
// From the begin of a tile until it is known. Long enough for a slow phone, or its frames would wait.
constexpr int32_t framesOfWork = 6;

dtQueryFilter Floors(uint16_t flags) {
    // He is slower in it, and helpless.
    constexpr float costOfWater = 2;
    dtQueryFilter filter;
    filter.setIncludeFlags(flags);
    // Ten metres of water count like twenty on land, so he swims them only where the way round is
    // longer than that.
    filter.setAreaCost(TileBuilder::Wet, costOfWater);
    return filter;
}

const dtQueryFilter onLand = Floors(TileBuilder::FlagOf(TileBuilder::Dry));
const dtQueryFilter onLandAndWater = Floors(~0);

Vec2 OverGround(Vec3 place) { return {place.x, place.z}; }

} // namespace

// The task reads ground through a reference, so the works are made once and never moved, and a
// slot is filled anew only after Add.
struct NavMesh::Work {
    glm::ivec2 square{};
    int32_t endsAt = 0;
    TileBuilder::Ground ground;
    // The last, for its end waits until nobody reads the ground any more.
    std::future<std::vector<uint8_t>> bytes;
};

uint32_t NavMesh::DoorLayers() { return Layers::Mask({"Door"}); }

// An extent of 100 gives 100 / 24 = 4.2, rounded up to 5 squares, so the tiles may reach past the
// extent.
NavMesh::NavMesh(const Size& size, Vec2 corner, Vec2 extent)
    : size(size), corner(corner), squares(glm::ceil(glm::clamp(extent, 1.0f, 10000.0f) / TileSide)),
      tiles(static_cast<size_t>(squares.x * squares.y)), mesh(dtAllocNavMesh(), dtFreeNavMesh),
      query(dtAllocNavMeshQuery(), dtFreeNavMeshQuery), works(framesOfWork) {
    const dtNavMeshParams grid{{corner.x, 0, corner.y}, TileSide, TileSide, mostTiles, mostPolygonsInTile};
    mesh->init(&grid);
    query->init(mesh.get(), mostSearched);
}

NavMesh::~NavMesh() = default;

glm::ivec2 NavMesh::SquareAt(Vec3 place) const {
    const Vec2 along = glm::floor((OverGround(place) - corner) / TileSide);
    return {ToInteger<int16_t>(along.x), ToInteger<int16_t>(along.y)};
}

// At 130 m from the corner, 82 / 24 gives 3 and 178 / 24 gives 7: five squares along that side.
// Far off the map the first passes the last, and loops over them do nothing.
std::pair<glm::ivec2, glm::ivec2> NavMesh::SquaresAround(Vec3 place) const {
    return {glm::max(SquareAt(place - Reach), 0), glm::min(SquareAt(place + Reach), squares - 1)};
}

void NavMesh::Begin(glm::ivec2 square) {
    if (std::exchange(TileOf(square).begun, true)) return;
    Work& work = works[nextWork++ % works.size()];
    // The slot may still hold the job of six begins ago. Its task must end before Read overwrites
    // the ground under it. In BuildAll this also keeps the jobs to six at a time.
    Add(work);
    work.square = square;
    work.endsAt = Time::FrameCount() + framesOfWork;
    work.ground.Read(size, corner + Vec2(square) * TileSide);
    work.bytes = std::async(
        [size = size, square, &ground = work.ground] { return TileBuilder(size, ground).Build(square.x, square.y); });
}

void NavMesh::Add(Work& work) {
    if (!work.bytes.valid()) return;
    const glm::ivec2 square = work.square;
    Tile& tile = TileOf(square);
    // Set even without a floor or without room for it, or KnowsAround would never be true here.
    tile.known = true;
    known.push_back(square);
    tile.bytes = work.bytes.get();
    if (tile.bytes.empty()) return;
    const bool fits = reinterpret_cast<const dtMeshHeader*>(tile.bytes.data())->polyCount <= mostPolygonsInTile;
    // With flags of 0 Detour does not take the bytes over but reads them where they lie, so they
    // must stay in the tile until removeTile.
    if (!fits || dtStatusFailed(mesh->addTile(tile.bytes.data(), static_cast<int>(tile.bytes.size()), 0, 0, nullptr))) {
        Faults::Report("there is no room for the ways in the tile {}, {}", square.x, square.y);
    }
}

void NavMesh::BuildAll() {
    whole = true;
    for (int32_t row = 0; row < squares.y; ++row) {
        for (int32_t column = 0; column < squares.x; ++column) Begin({column, row});
    }
    AddBegun();
}

void NavMesh::WantAround(Vec3 place) {
    if (whole) return;
    const auto [first, last] = SquaresAround(place);
    const float now = Time::Now();
    for (glm::ivec2 square = first; square.y <= last.y; ++square.y) {
        for (square.x = first.x; square.x <= last.x; ++square.x) {
            Tile& tile = TileOf(square);
            tile.wantedAt = now;
            if (tile.begun) continue;
            const float distance = glm::distance(corner + (Vec2(square) + 0.5f) * TileSide, OverGround(place));
            // One wish is kept for all who ask. A tile that loses is wished for again while
            // somebody stays near it.
            if (next && nextDistance <= distance) continue;
            next = square;
            nextDistance = distance;
        }
    }
}

bool NavMesh::BeginWanted() {
    if (!next) return false;
    Begin(*std::exchange(next, std::nullopt));
    return true;
}

void NavMesh::AddFinished() {
    for (Work& work : works) {
        if (work.endsAt <= Time::FrameCount()) Add(work);
    }
}

void NavMesh::AddBegun() {
    for (Work& work : works) Add(work);
}

void NavMesh::DropUnwanted() {
    constexpr float keptSeconds = 20;
    if (whole) return;
    std::erase_if(known, [this, now = Time::Now()](glm::ivec2 square) {
        if (now - TileOf(square).wantedAt < keptSeconds) return false;
        // Before the bytes go, since the mesh reads them. A tile without a floor has the reference
        // 0, which removeTile turns away.
        mesh->removeTile(mesh->getTileRefAt(square.x, square.y, 0), nullptr, nullptr);
        TileOf(square) = {};
        return true;
    });
}

bool NavMesh::KnowsAround(Vec3 place) const {
    const auto [first, last] = SquaresAround(place);
    for (glm::ivec2 square = first; square.y <= last.y; ++square.y) {
        for (square.x = first.x; square.x <= last.x; ++square.x) {
            if (!tiles[IndexOf(square)].known) return false;
        }
    }
    return true;
}

std::optional<NavMesh::Spot> NavMesh::SpotNear(Vec3 place, Vec3 within, const dtQueryFilter& floors) const {
    // Detour would count its way through every square of a box, however large or far out.
    within = glm::min(within, Vec3(4 * Reach, 1000, 4 * Reach));
    // Negated so that NaN is turned away too, since these comparisons are false for it.
    if (!(glm::length(place) < 1e5f && glm::length(within) >= 0)) return {};
    Spot spot;
    query->findNearestPoly(&place.x, &within.x, &floors, &spot.polygon, &spot.point.x);
    return spot.polygon ? std::optional(spot) : std::nullopt;
}

std::optional<Vec3> NavMesh::NearestPoint(Vec3 to, float within) const {
    const std::optional<Spot> spot = SpotNear(to, Vec3(within), onLand);
    // The box reaches farther at its corners: within 2 m, a point 2 m off along both x and z is
    // 2.8 m away and refused.
    return spot && glm::distance(spot->point, to) <= within ? std::optional(spot->point) : std::nullopt;
}

// Detour's own picks anywhere in a polygon that the circle touches, and in the open a polygon is a whole tile.
std::optional<Vec3> NavMesh::RandomPoint(Vec3 around, float within) const {
    const std::optional<Spot> start = SpotNear(around, Vec3(size.height), onLand);
    if (!start) return {};
    std::array<dtPolyRef, 256> near{};
    int32_t count = 0;
    // It spreads from the start through joined polygons, so a floor that is cut off from it is not
    // among them.
    query->findPolysAroundCircle(start->polygon, &start->point.x, within, &onLand, near.data(), nullptr, nullptr,
                                 &count, near.size());
    for (int32_t tries = 0; tries < 16; ++tries) {
        const Vec2 offset = Random::Shared().InDisc() * within;
        const Vec3 tried = around + Vec3(offset.x, 0, offset.y);
        // Not always the same one first, where floors lie above each other.
        const int32_t first = Random::Shared().Int(0, count);
        for (int32_t i = 0; i < count; ++i) {
            Vec3 point{};
            bool over = false;
            query->closestPointOnPoly(near[static_cast<size_t>((first + i) % count)], &tried.x, &point.x, &over);
            if (over) return point;
        }
    }
    return start->point;
}

// Pushes and falls end where no way leads: in deep water, or on a slope that is too steep for one.
NavMesh::Way NavMesh::FindWayBack(Vec3 from, std::vector<Vec3>& corners, const dtQueryFilter& floors) const {
    const std::optional<Spot> floor = KnowsAround(from) ? SpotNear(from, Vec3(Reach), floors) : std::nullopt;
    if (!floor) return Way::None;
    corners.push_back(floor->point);
    return Way::Stage;
}

NavMesh::Way NavMesh::FindWay(Vec3 from, Vec3 to, std::vector<Vec3>& corners, bool swims) const {
    const dtQueryFilter& floors = swims ? onLandAndWater : onLand;
    corners.clear();
    const Vec2 onMap = glm::clamp(OverGround(to), corner, corner + Vec2(squares) * TileSide);
    to = {onMap.x, to.y, onMap.y};
    const bool far = !whole && glm::distance(OverGround(from), OverGround(to)) > Reach;
    // With the goal 200 m off along x, it aims 48 m ahead, at the height of the start.
    if (far) to = from + Normalize(ProjectOnPlane(to - from, Up)) * Reach;
    const std::optional<Spot> start = SpotNear(from, Vec3(size.height), floors);
    std::optional<Spot> end = SpotNear(to, Vec3(size.height), floors);
    const bool onFloor = end.has_value();
    if (!end) end = SpotNear(to, {Reach, 1000, Reach}, floors);
    if (!start) return FindWayBack(from, corners, floors);
    if (!end) end = start;

    std::array<dtPolyRef, mostOnWay> polygons{};
    int32_t count = 0;
    query->findPath(start->polygon, end->polygon, &start->point.x, &end->point.x, &floors, polygons.data(), &count,
                    mostOnWay);
    if (count == 0) return Way::None;
    const dtPolyRef last = polygons[static_cast<size_t>(count - 1)];
    // The search ended short of the goal's polygon. The straight path needs its end inside the
    // last polygon it got, so the end is moved there.
    if (last != end->polygon) query->closestPointOnPoly(last, &to.x, &end->point.x, nullptr);

    std::array<Vec3, mostOnWay> found{};
    query->findStraightPath(&start->point.x, &end->point.x, polygons.data(), count, &found[0].x, nullptr, nullptr,
                            &count, mostOnWay);
    if (count == 0) return Way::None;
    // The first is the start itself. It stays only when it is the lone one, so the corners are not
    // empty here.
    corners.assign(found.begin() + std::min(1, count - 1), found.begin() + count);
    if (!far && onFloor && last == end->polygon) return Way::Whole;
    const float gained = glm::distance(OverGround(start->point), onMap) - glm::distance(OverGround(end->point), onMap);
    // A stage must bring it more than 1 m nearer: from 200 m to 152 m does. Where only 0.5 m is
    // gained the way counts as Nearest, unless tiles are still missing that could lead on.
    return (far && gained > 1) || !KnowsAround(from) ? Way::Stage : Way::Nearest;
}

} // namespace engine
