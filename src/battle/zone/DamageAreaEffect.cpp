/*
 * Draws the zone's wall anew around the object as a ring of flat sides. Show works out the feet of
 * each side and hands those near enough to ShowVeil for the surface and to ShowLines for the
 * rising stripes. Both add quads to the one mesh that Show obtains, and fade them by distance from
 * the eye.
 */
#include "battle/zone/DamageAreaEffect.h"

#include "engine/picture/Camera.h"
#include "engine/picture/SceneList.h"
#include "engine/time/Time.h"

namespace varno {

DESCRIBE(DamageAreaEffect, engine::Renderer) {
    fields("veil", &DamageAreaEffect::veil);
    fields("lines", &DamageAreaEffect::lines);
    fields("heights", &DamageAreaEffect::heights);
}

namespace {

constexpr float reachOfLines = 110;

engine::Vertex WallCorner(Vec3 foot, float height, Color color, float alpha) {
    color.a = alpha;
    return {.position = {foot.x, height, foot.z}, .color = engine::ToBytes(color)};
}

float GroundDistance(Vec3 a, Vec3 b) { return glm::length(Vec2(a.x - b.x, a.z - b.z)); }

} // namespace

void DamageAreaEffect::Show(engine::SceneList& list) {
    const Vec3 center = Object().Position();
    const float radius = Object().Scale().x * ownRadius, sight = list.Viewer().farthest;
    // About one side for every 3 units of radius: 300 gives 100. Small rings keep at least 48 to
    // look round, and large ones stop at 256 to bound the work.
    const int32_t sides = std::clamp(ToInteger(radius / 3), 48, 256);
    const auto foot = [&](int32_t side) {
        const float angle = glm::radians(360 * static_cast<float>(side) / static_cast<float>(sides));
        return center + Vec3(std::sin(angle), 0, std::cos(angle)) * radius;
    };
    // Behind all else that is see-through.
    engine::Mesh& mesh = list.Quads(list.Eye() + Up * sight);
    for (int32_t side = 0; side < sides; ++side) {
        const Vec3 left = foot(side), right = foot(side + 1);
        // The nearer end decides, so a side that reaches into view is not dropped for its far end.
        const float away = std::min(GroundDistance(left, list.Eye()), GroundDistance(right, list.Eye()));
        if (away < sight) ShowVeil(list, mesh, left, right);
        if (away < reachOfLines) ShowLines(list, mesh, left, right);
    }
}

void DamageAreaEffect::ShowVeil(engine::SceneList& list, engine::Mesh& mesh, Vec3 left, Vec3 right) const {
    const float sight = list.Viewer().farthest;
    // It fades before the camera's sight ends, which would cut it off.
    const auto alphaAt = [&](Vec3 foot) {
        // With a sight of 1000 the veil has 0.32 at 600, 0.16 at 800 and nothing at 1000.
        return 0.32f * InverseLerp(sight, sight * 0.6f, GroundDistance(foot, list.Eye()));
    };
    const float leftAlpha = alphaAt(left), rightAlpha = alphaAt(right);
    // Holds two heights: x, up to which the veil keeps its strength, and y, where the second quad
    // has faded to nothing. A foot at 0 with heights 1 and 3 and a scale of 10 gives 10 and 30.
    const Vec2 upper = left.y + heights * Object().Scale().y;
    mesh.AddQuad({WallCorner(left, left.y, veil, leftAlpha), WallCorner(left, upper.x, veil, leftAlpha),
                  WallCorner(right, upper.x, veil, rightAlpha), WallCorner(right, left.y, veil, rightAlpha)});
    mesh.AddQuad({WallCorner(left, upper.x, veil, leftAlpha), WallCorner(left, upper.y, veil, 0),
                  WallCorner(right, upper.y, veil, 0), WallCorner(right, upper.x, veil, rightAlpha)});
}

void DamageAreaEffect::ShowLines(engine::SceneList& list, engine::Mesh& mesh, Vec3 left, Vec3 right) const {
    constexpr float gap = 2.5f, thickness = 0.5f, metresASecond = 0.6f, span = 25;
    const Vec3 eye = list.Eye();
    const float top = std::min(eye.y + span, left.y + heights.y * Object().Scale().y);
    // The lines sit on a grid fixed in the world, so they do not move with the camera. For an eye
    // at 11 the grid starts at -15, and after 2 seconds the lines stand 1.2 higher. When the shift
    // wraps at 2.5, each line is where the next one was, so no jump is seen.
    const float lowest = std::floor((eye.y - span) / gap) * gap + std::fmod(Time::Now() * metresASecond, gap);
    for (int32_t line = 0; line <= ToInteger(2 * span / gap); ++line) {
        const float y = lowest + gap * static_cast<float>(line);
        if (y > top) return;
        const auto alphaAt = [&](Vec3 foot) {
            // Both distances weaken a line: 55 away and 5 above the eye it has 0.6 * 0.5 * 0.8 =
            // 0.24.
            return 0.6f * InverseLerp(reachOfLines, 0, GroundDistance(foot, eye)) *
                   InverseLerp(span, 0, std::abs(y - eye.y));
        };
        // The lower edge has no alpha, which gives each line a sharp top and a soft trail below
        // it.
        mesh.AddQuad({WallCorner(left, y - thickness, lines, 0), WallCorner(left, y, lines, alphaAt(left)),
                      WallCorner(right, y, lines, alphaAt(right)), WallCorner(right, y - thickness, lines, 0)});
    }
}

} // namespace varno
