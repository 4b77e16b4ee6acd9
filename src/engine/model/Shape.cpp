#include "engine/model/Shape.h"

#include "engine/model/Facets.h"

#include <algorithm>

namespace engine {

Shape::Shape(std::vector<Solid> all) : solids(std::move(all)) {
    Measure();
    // Walls that are darker towards the ground look as if they stood on it. Small things are lifted and turned.
    const bool stands = radius > 1.5f;
    Mesh closed, clear;
    for (const Solid& solid : solids) {
        if (solid.unseen) continue;
        const int32_t marks = MarksOf(solid);
        Mesh& mesh = solid.color.a < 1 ? clear : closed;
        for (const Solid::Face& face : solid.Faces()) {
            const Vec3 normal = facets::NormalOf(face);
            const bool shaded = stands && solid.bone.empty() && !solid.glow && std::abs(normal.y) < 0.5f;
            for (const Vec3& corner : face) {
                const float shade = shaded ? Lerp(0.86f, 1, corner.y / 3) : 1;
                mesh.vertices.push_back(
                    facets::Corner(corner, normal, solid.color.Rgb() * shade, marks, solid.color.a));
            }
            facets::Close(mesh, face.size());
        }
    }
    opaque = std::make_shared<Mesh>(std::move(closed));
    seeThrough = std::make_shared<Mesh>(std::move(clear));
}

void Shape::Measure() {
    if (solids.empty()) return;
    Vec3 lowest = solids.front().at, highest = lowest;
    for (const Solid& solid : solids) {
        for (const Vec3& corner : solid.Corners()) {
            lowest = glm::min(lowest, corner);
            highest = glm::max(highest, corner);
        }
    }
    center = (lowest + highest) / 2.0f;
    radius = glm::distance(center, highest);
}

int32_t Shape::MarksOf(const Solid& solid) {
    const int32_t marks = (solid.glow ? facets::glows : 0) + (solid.tinted ? facets::tinted : 0);
    if (solid.bone.empty()) return marks;
    if (std::ranges::count(bones, solid.bone) == 0) bones.push_back(solid.bone);
    return marks + 1 + static_cast<int32_t>(std::ranges::find(bones, solid.bone) - bones.begin());
}

void FieldValue<Shared<const Shape>>::Read(const Value& from, Shared<const Shape>& to, References&) {
    std::vector<Solid> solids;
    for (const Value& written : from.AsList()) {
        solids.push_back(Solid::Read(written));
        if (solids.back().mirror) solids.push_back(solids.back().Mirrored());
    }
    to = MakeShared<const Shape>(std::move(solids));
    if (std::ssize(to->bones) >= facets::mostBones) from.Fail("a model has at most 31 bones");
}

} // namespace engine
