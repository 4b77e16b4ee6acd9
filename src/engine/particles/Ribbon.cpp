/*
 * Builds a flat band of quads through a row of knots, with the cross edge at each knot turned to
 * face the camera. The list from NoKnots() is filled by a subclass and handed to ShowKnots(),
 * which drops a band that is out of sight and blends width and colour by each knot's `along`.
 */
#include "engine/particles/Ribbon.h"

#include "engine/picture/SceneList.h"

#include <algorithm>

namespace engine {

DESCRIBE(Ribbon, Renderer) {
    fields("width", &Ribbon::width);
    fields("startColor", &Ribbon::startColor);
    fields("endColor", &Ribbon::endColor);
}

// The list is made once and never freed. Each call empties what the call before gave out, so use
// it up before asking again.
std::vector<Ribbon::Knot>& Ribbon::NoKnots() {
    static auto* knots = new std::vector<Knot>;
    knots->clear();
    return *knots;
}

void Ribbon::ShowKnots(SceneList& list, std::span<const Knot> knots) const {
    if (knots.size() < 2) return;
    const Vec3 middle = (knots.front().place + knots.back().place) / 2.0f;
    float reach = 0;
    for (const Knot& knot : knots) reach = std::max(reach, glm::distance(middle, knot.place));
    if (!list.Sees(middle, reach + std::max(width.x, width.y))) return;

    const Material& material = ShownMaterial();
    const Vec4 tint = material.ToLook().tint;
    const auto edge = [&](size_t i, float u, float v) {
        const auto& [place, along] = knots[i];
        // An inner knot takes its direction from both neighbours, so the two quads that meet there
        // share one edge; an end knot has only one neighbour.
        const Vec3 way = knots[std::min(i + 1, knots.size() - 1)].place - knots[i ? i - 1 : 0].place;
        const Vec3 toEye = list.Eye() - place;
        // Thinner than a pixel or so, a tracer would fall to dots.
        const float wide = std::max(Lerp(width.x, width.y, along), list.Seeming(glm::length(toEye)) * 0.002f);
        const Color color = Lerp(startColor, endColor, along);
        return Vertex{.position = place + Normalize(glm::cross(way, toEye)) * wide * (v - 0.5f),
                      .color = ToBytes({color.r * tint.r, color.g * tint.g, color.b * tint.b, color.a * tint.a}),
                      .uv0 = {u, v}};
    };
    Mesh& mesh = list.Quads(middle, material.GetTexture(Material::mainTexture));
    for (size_t i = 1; i < knots.size(); ++i) {
        mesh.AddQuad({edge(i - 1, 0, 0), edge(i - 1, 0, 1), edge(i, 1, 1), edge(i, 1, 0)});
    }
}

} // namespace engine
