/*
 * Casts the corners of solids onto the ground along the sun's rays and keeps their outlines as
 * dark patches. The constructor does all the work: it calls Cast on the renderers, which come back
 * through Reach and Add, so the other members must be set by then. Lengths are divided by toSun.y,
 * so the sun has to stand above the horizon.
 */
#include "engine/land/Shadows.h"

#include "engine/model/Model.h"

#include <algorithm>

namespace engine {

namespace {

// The points that a string around all of them touches.
std::vector<Vec2> OutlineOf(std::vector<Vec2> points) {
    std::ranges::sort(points, {}, [](Vec2 point) { return std::pair(point.x, point.y); });
    std::vector<Vec2> outline;
    // Along the one side, and back along the other.
    for (int32_t side = 0; side < 2; ++side) {
        const size_t begin = outline.size();
        for (const Vec2& point : points) {
            // Drops corners that turn the wrong way or barely at all, doubled points among them.
            // begin keeps the second pass off the first side.
            while (outline.size() >= begin + 2) {
                const Vec2 from = outline.end()[-2], way = outline.back() - from, to = point - from;
                if (way.x * to.y - way.y * to.x > 1e-3f) break;
                outline.pop_back();
            }
            outline.push_back(point);
        }
        // The last point opens the other side, so it would be there twice.
        outline.pop_back();
        std::ranges::reverse(points);
    }
    return outline;
}

} // namespace

Shadows::Shadows(const TerrainCollider& ground, Vec3 toSun, const Bounds& part, float seenFrom)
    : ground(ground), toSun(toSun), part(part), seenFrom(seenFrom) {
    for (const Renderer* renderer : Renderer::All()) {
        if (renderer->castsShadows) renderer->Cast(*this);
    }
}

bool Shadows::Reach(Vec3 center, float radius) const {
    const Vec2 low(part.lowest.x, part.lowest.z), high(part.highest.x, part.highest.z);
    const auto away = [&](Vec2 place) { return glm::distance(place, glm::clamp(place, low, high)); };
    // Most things stand too far away, whatever the ground is like there.
    const Vec3 place = center - ground.Origin();
    // With toSun at (0.6, 0.8, 0), a center 20 up and a radius of 4 give (12 + 4) / 0.8, so
    // whatever is over 20 from the part is out.
    const float longest = std::max(place.y, radius) * glm::length(Vec2(toSun.x, toSun.z));
    if (away({place.x, place.z}) > (longest + radius) / toSun.y) return false;
    return away(Landing(center)) < radius / toSun.y;
}

void Shadows::Add(const Model& model, const glm::mat4& toWorld) {
    const Shape& whole = *model.solids;
    const float scale = glm::length(toWorld[0]), radius = whole.radius * scale;
    // Seen from 300, anything with a radius below 5.6 is left out.
    if (radius < 0.6f + seenFrom / 60 || seenFrom >= model.seenTo) return;
    if (!Reach(toWorld * Vec4(whole.center, 1), radius)) return;
    const bool roughly = model.far && (seenFrom > 0 || whole.solids.size() > 8);
    for (const Solid& solid : (roughly ? *model.far : whole).solids) {
        const bool slight = glm::length(solid.size) * scale < 0.8f + seenFrom / 50;
        if (slight || solid.unseen || solid.glow || solid.color.a < 1) continue;
        std::vector<Vec2> landings;
        for (const Vec3& corner : solid.Corners()) landings.push_back(Landing(toWorld * Vec4(corner, 1)));
        std::vector<Vec2> outline = OutlineOf(std::move(landings));
        if (outline.size() > 2) patches.emplace_back(std::move(outline), Vec3(0.02f, 0.06f, 0.2f));
    }
}

Vec2 Shadows::Landing(Vec3 point) const {
    // Measured over the ground right below the point. What is sunk into the ground counts as
    // height 0 and lands where it is.
    const float height = std::max(point.y - ground.HeightAt(point.x, point.z), 0.0f);
    const Vec3 landing = point - toSun * height / toSun.y - ground.Origin();
    return {landing.x, landing.z};
}

} // namespace engine
