#include "engine/actor/Walker.h"

#include "engine/physics/TerrainCollider.h"

#include <algorithm>

namespace engine {

namespace {

constexpr float hair = 0.002f;

// The level way that gets as far out of an obstacle as `depth` along `out` does. None for floors and ceilings.
std::optional<Vec3> LevelWayOut(Vec3 out, float depth) {
    const Vec3 level(out.x, 0, out.z);
    const float share = glm::dot(level, level);
    return share > 0.04f ? std::optional(level * (depth / share)) : std::nullopt;
}

// Nobody is ever under the land, wherever he was put.
float LowestHeightAt(Vec3 place) {
    const Ref<TerrainCollider> land = TerrainCollider::Active();
    if (!land) return place.y;
    const Vec3 inside = place - land->Origin();
    const bool onIt = inside.x >= 0 && inside.z >= 0 && inside.x <= land->extent.x && inside.z <= land->extent.y;
    return onIt ? land->HeightAt(place.x, place.z) : place.y;
}

} // namespace

void Walker::Go(const Clearance& world, Vec3 way) {
    // A frame that took a minute must not make the next one take two.
    constexpr float mostPieces = 200;
    const float longest = body.radius / 2;
    way = ClampLength(way, longest * mostPieces);
    const auto pieces = static_cast<int32_t>(glm::length(way) / longest) + 1;

    if (const float land = LowestHeightAt(feet); feet.y < land - stepHeight) feet.y = land;
    for (int32_t i = 0; i < pieces; ++i) GoPiece(world, way / static_cast<float>(pieces));
}

void Walker::GoPiece(const Clearance& world, Vec3 piece) {
    if ((grounded && !rising && piece.y < 0) || (hitCeiling && piece.y > 0)) piece.y = 0;
    const Vec3 before = feet;
    feet += piece;
    const bool cleared = GetClear(world, std::max(0.0f, -piece.y), before);

    // Between two things it goes no deeper than it was, and is not squeezed out on the far side of one.
    const Vec3 gone = feet - before;
    const bool pushed = !cleared || glm::distance(gone, piece) > hair;
    const bool jammed = !cleared && DepthAt(world, feet) > std::max(DepthAt(world, before), 5 * hair);
    if (jammed || (pushed && world.CastRay(before + (body.one + body.other) * 0.5f, gone, glm::length(gone)))) {
        feet = before;
    }

    const bool mayHang = !rising && (pushed || grounded);
    FindGround(world);
    // Who hangs in a cleft stands there, and can jump out of it.
    if (!grounded && mayHang) grounded = IsWedged(world);
}

std::span<Clearance::Obstacle> Walker::ObstaclesAt(const Clearance& world, Vec3 place) {
    return world.ObstaclesIn({place + body.one, place + body.other, body.radius}, room);
}

float Walker::DepthAt(const Clearance& world, Vec3 place) {
    float deepest = 0;
    for (const Clearance::Obstacle& obstacle : ObstaclesAt(world, place)) deepest = std::max(deepest, obstacle.depth);
    return deepest;
}

// Things close by would push it against each other, and upwards.
bool Walker::IsWedged(const Clearance& world) {
    const std::span<const Clearance::Obstacle> around =
        world.ObstaclesIn({feet + body.one, feet + body.other, body.radius * 1.5f}, room);
    for (const Clearance::Obstacle& one : around) {
        for (const Clearance::Obstacle& other : around) {
            const bool narrows = one.out.y + other.out.y > 0.05f;
            if (narrows && one.out.x * other.out.x + one.out.z * other.out.z < -0.1f) return true;
        }
    }
    return false;
}

float Walker::DepthInOthersAt(const Clearance& world, Vec3 place) {
    float deepest = 0;
    for (const Clearance::Obstacle& obstacle : ObstaclesAt(world, place)) {
        if (obstacle.isAlike) deepest = std::max(deepest, obstacle.depth);
    }
    return deepest;
}

// Obstacles slow a fall, but lift nobody: or any cliff could be climbed by leaning against it.
bool Walker::GetClear(const Clearance& world, float mayRise, Vec3 before) {
    constexpr int32_t tries = 4;
    // Others stop him, but who has come into him does not push him. Each device shows the others where they were a
    // moment ago, so two who land on one spot would chase each other away.
    float borne = 0;
    const float highest = feet.y + mayRise;
    for (int32_t i = 0; i < tries; ++i) {
        const Vec3 asked = feet;
        std::span<const Clearance::Obstacle> obstacles = ObstaclesAt(world, feet);
        if (i == 0 && std::ranges::any_of(obstacles, &Clearance::Obstacle::isAlike)) {
            borne = DepthInOthersAt(world, before);
            obstacles = ObstaclesAt(world, feet);
        }
        for (const auto& [out, whole, isAlike] : obstacles) {
            const float depth = whole - (isAlike ? borne : 0) - glm::dot(feet - asked, out);
            if (depth < hair) continue;
            const Vec3 straight = out * depth;
            const bool walks = grounded && !rising;
            const bool staysLevel = walks || feet.y + straight.y > highest;
            if (const std::optional<Vec3> level = LevelWayOut(out, depth); staysLevel && level) {
                feet += ClampLength(*level, body.radius);
            } else if (!walks || out.y > 0) {
                feet += straight;
                hitCeiling = hitCeiling || out.y < -0.7f;
            }
        }
        if (feet == asked) return true;
    }
    return false;
}

void Walker::FindGround(const Clearance& world) {
    std::optional<Hit> ground = GroundUnder(world, {});
    if (ground && ground->normal.y < leastUpness) {
        // Too steep to stand on: the feet slide off.
        const float sunk = ground->point.y - feet.y;
        const std::optional<Vec3> off = LevelWayOut(ground->normal, std::max(0.0f, sunk) * ground->normal.y);
        if (off) feet += ClampLength(*off, body.radius / 2);
        ground.reset();
    }
    if (!ground) ground = GroundAtRim(world);

    grounded = ground && !rising;
    groundNormal = grounded ? ground->normal : Up;
    if (ground) feet.y = rising ? std::max(feet.y, ground->point.y) : ground->point.y;
}

std::optional<Hit> Walker::GroundUnder(const Clearance& world, Vec3 offset) const {
    const float above = stepHeight + body.radius;
    const float below = grounded && !rising ? std::max(snapDistance, 10 * hair) : hair;
    return world.CastRay(feet + offset + Up * above, -Up, above + below);
}

// Half a foot on a ledge is enough.
std::optional<Hit> Walker::GroundAtRim(const Clearance& world) const {
    std::optional<Hit> highest;
    for (const Vec3& side : {Right, -Right, Forward, -Forward}) {
        const std::optional<Hit> hit = GroundUnder(world, side * (0.7f * body.radius));
        if (!hit || hit->normal.y < leastUpness || hit->point.y > feet.y + stepHeight) continue;
        if (!highest || hit->point.y > highest->point.y) highest = hit;
    }
    return highest;
}

} // namespace engine
