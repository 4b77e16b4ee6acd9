#include "engine/model/Shape.h"

#include "engine/model/Facets.h"

#include <algorithm>

namespace engine {

namespace {

using Roof = std::pair<Vec3, Vec3>;

Roof BoxOf(const Solid& solid) {
    Roof box(solid.at, solid.at);
    for (const Vec3& corner : solid.Corners()) box = {glm::min(box.first, corner), glm::max(box.second, corner)};
    return box;
}

// A step away from it one stands under a roof; the step is longer than eaves are wide.
bool IsIndoors(const Solid::Face& face, Vec3 normal, const std::vector<Roof>& roofs) {
    Vec3 place = normal * Vec3(0.9f, 0.05f, 0.9f);
    for (const Vec3& corner : face) place += corner / static_cast<float>(face.size());
    return std::ranges::any_of(roofs, [&](const Roof& roof) {
        const auto& [low, high] = roof;
        return low.y > place.y && low.x < place.x && place.x < high.x && low.z < place.z && place.z < high.z;
    });
}

} // namespace

Shape::Shape(std::vector<Solid> all) : solids(std::move(all)) {
    Measure();
    // Walls that are darker towards the ground look as if they stood on it. Small things are lifted and turned.
    const bool stands = radius > 1.5f;
    // The sun knows no walls. Were rooms as bright as the outside, nobody would make out a window.
    std::vector<Roof> roofs;
    for (const Solid& solid : solids) {
        const bool wide = std::min(solid.size.x, solid.size.z) > 1.5f;
        if (wide && solid.solid && !solid.unseen && solid.bone.empty()) roofs.push_back(BoxOf(solid));
    }
    Mesh closed, clear;
    for (const Solid& solid : solids) {
        if (solid.unseen) continue;
        Mesh& mesh = solid.color.a < 1 ? clear : closed;
        for (const Solid::Face& face : solid.Faces()) {
            const Vec3 normal = facets::NormalOf(face);
            const int32_t marks = MarksOf(solid) + (IsIndoors(face, normal, roofs) ? facets::indoors : 0);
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
