/*
 * Draws the open sea as one flat disc that goes along with the eye, and remembers which Water is
 * shown. The Terrain asks Active for the level and the colours, so both draw the same sea.
 */
#include "engine/land/Water.h"

#include "engine/model/Facets.h"
#include "engine/picture/Camera.h"
#include "engine/picture/SceneList.h"

#include <glm/ext/matrix_transform.hpp>

namespace engine {

DESCRIBE(Water, Renderer) {
    fields("color", &Water::color);
    fields("shallows", &Water::shallows);
}

namespace {

// Not owned. The Water shown last takes the place, and OnHidden empties it before the object can
// be gone.
Water* shownWater = nullptr;

// White, with a radius of 1. The haze is found at the corners, so there are rings of them all the way out.
Mesh MakeSeaDisc() {
    constexpr int32_t rings = 20, sides = 32;
    const auto corner = [](int32_t ring, int32_t side) {
        // The radius is squared, so rings lie close near the eye: ring 10 of 20 is at a quarter of
        // the way. The remainder makes the last side end exactly where the first begins.
        const float out = static_cast<float>(ring) / rings, angle = static_cast<float>(side % sides) / sides * 2 * Pi;
        const Vec3 place = Vec3(std::sin(angle), 0, std::cos(angle)) * out * out;
        return facets::Corner(place, Up, Vec3(1), facets::glows + facets::tinted);
    };
    Mesh mesh;
    for (int32_t ring = 0; ring < rings; ++ring) {
        for (int32_t side = 0; side < sides; ++side) {
            facets::Add(
                mesh, {corner(ring, side), corner(ring + 1, side), corner(ring + 1, side + 1), corner(ring, side + 1)});
        }
    }
    return mesh;
}

} // namespace

Ref<Water> Water::Active() { return shownWater; }

void Water::OnShown() {
    Renderer::OnShown();
    shownWater = this;
}

void Water::OnHidden() {
    // Another Water may have been shown since, and it must stay.
    if (shownWater == this) shownWater = nullptr;
    Renderer::OnHidden();
}

void Water::Show(SceneList& list) {
    if (!disc) disc = std::make_shared<Mesh>(MakeSeaDisc());
    const Vec3 middle(list.Eye().x, Object().Position().y, list.Eye().z);
    const bool below = list.Eye().y < middle.y;
    glm::mat4 place = glm::scale(glm::translate(glm::mat4(1), middle), Vec3(list.Viewer().farthest));
    // Seen from below, the disc is turned over, as its faces look only upwards.
    if (below) place = glm::rotate(place, Pi, Right);
    list.AddFacets(SceneList::Pass::Sea, disc, {&place, 1}, 0, {.tint = Vec4((below ? shallows : color).Rgb(), 1)});
}

} // namespace engine
