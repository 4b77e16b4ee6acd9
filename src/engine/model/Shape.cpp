/*
 * Merges a list of solids into one opaque and one see-through mesh, leaving out faces that nobody
 * can see. Each solid is first wrapped in a Hulk, which knows its planes and bounds; every face is
 * then tested against the hulks on the same bone, to drop it if buried and to mark it if under a
 * roof. Bones are numbered on the way, in the order in which their faces first turn up, and
 * reading fails afterwards if there are too many.
 */
#include "engine/model/Shape.h"

#include "engine/model/Facets.h"

#include <algorithm>

namespace engine {

namespace {

// A solid as the faces of the others meet it.
struct Hulk {
    // Each plane holds a normal and an offset, so that its dot product with a point and 1 is the
    // distance outside that face, negative within.
    explicit Hulk(const Solid& solid) : solid(solid), faces(solid.Faces()), lowest(solid.at), highest(solid.at) {
        for (const Solid::Face& face : faces) {
            const Vec3 normal = facets::NormalOf(face);
            planes.emplace_back(normal, -glm::dot(normal, face[0]));
            for (const Vec3& corner : face) {
                lowest = glm::min(lowest, corner);
                highest = glm::max(highest, corner);
            }
        }
    }
    // Walls are built of pieces, and a third of their faces lie against each other.
    bool Buries(const Solid::Face& face, Vec3 normal) const {
        if (solid.unseen || solid.color.a < 1) return false;
        return std::ranges::all_of(face, [&](const Vec3& corner) {
            // The step outwards tells touching from coinciding. Against a neighbour's opposite
            // face it leads 0.001 inside, and the face is buried. From the solid's own face it
            // leads 0.001 outside, above the limit of 0.0005, so no solid buries itself.
            const Vec4 before(corner + normal * 0.001f, 1);
            return std::ranges::all_of(planes, [&](const Vec4& plane) { return glm::dot(plane, before) < 0.0005f; });
        });
    }
    bool IsRoofOver(Vec3 place) const {
        const bool roof = solid.solid && !solid.unseen && std::min(solid.size.x, solid.size.z) > 1.5f;
        return roof && lowest.y > place.y && lowest.x < place.x && place.x < highest.x && lowest.z < place.z &&
               place.z < highest.z;
    }

    // Refers into the list of the Shape, which must not grow or move while hulks are in use.
    const Solid& solid;
    std::vector<Solid::Face> faces;
    std::vector<Vec4> planes;
    Vec3 lowest, highest;
};

// Longer than eaves are wide.
Vec3 StepAwayFrom(const Solid::Face& face, Vec3 normal) {
    Vec3 place = normal * Vec3(0.9f, 0.05f, 0.9f);
    for (const Vec3& corner : face) place += corner / static_cast<float>(face.size());
    return place;
}

} // namespace

Shape::Shape(std::vector<Solid> all) : solids(std::move(all)) {
    // Has to come first, as `stands` depends on the radius.
    Measure();
    // Walls that are darker towards the ground look as if they stood on it. Small things are lifted and turned.
    const bool stands = radius > 1.5f;
    const std::vector<Hulk> hulks(solids.begin(), solids.end());
    Mesh closed, clear;
    for (const Hulk& hulk : hulks) {
        const Solid& solid = hulk.solid;
        if (solid.unseen) continue;
        const auto another = [&](const auto& does) {
            // Solids on other bones may move away, so they neither hide a face nor roof it. The
            // solid itself is among those asked: the underside of a wide slab is indoors beneath
            // itself.
            return std::ranges::any_of(
                hulks, [&](const Hulk& other) { return other.solid.bone == solid.bone && does(other); });
        };
        Mesh& mesh = solid.color.a < 1 ? clear : closed;
        for (const Solid::Face& face : hulk.faces) {
            const Vec3 normal = facets::NormalOf(face), before = StepAwayFrom(face, normal);
            if (another([&](const Hulk& other) { return other.Buries(face, normal); })) continue;
            // The sun knows no walls. Were rooms as bright as the outside, nobody would make out a window.
            const bool indoors = another([&](const Hulk& other) { return other.IsRoofOver(before); });
            const int32_t marks = MarksOf(solid) + (indoors ? facets::indoors : 0);
            const bool shaded = stands && solid.bone.empty() && !solid.glow && std::abs(normal.y) < 0.5f;
            for (const Vec3& corner : face) {
                // At height 0 a wall has 0.86 of its colour, at 1.5 it has 0.93, and from 3
                // upwards all of it.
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
    // Half the diagonal of the bounding box: corners from (0, 0, 0) to (2, 2, 1) give 1.5.
    radius = glm::distance(center, highest);
}

int32_t Shape::MarksOf(const Solid& solid) {
    const int32_t marks = (solid.glow ? facets::glows : 0) + (solid.tinted ? facets::tinted : 0);
    if (solid.bone.empty()) return marks;
    if (std::ranges::count(bones, solid.bone) == 0) bones.push_back(solid.bone);
    // Bone numbers stay below 32, so the sum keeps each mark apart: a tinted solid on the third
    // bone gets 64 + 3 = 67.
    return marks + 1 + static_cast<int32_t>(std::ranges::find(bones, solid.bone) - bones.begin());
}

void FieldValue<Shared<const Shape>>::Read(const Value& from, Shared<const Shape>& to, References&) {
    std::vector<Solid> solids;
    for (const Value& written : from.AsList()) {
        solids.push_back(Solid::Read(written));
        if (solids.back().mirror) solids.push_back(solids.back().Mirrored());
    }
    to = MakeShared<const Shape>(std::move(solids));
    // Checked only now, because the constructor is what collects the bones. Number 0 is taken by
    // the object, which leaves 31.
    if (std::ssize(to->bones) >= facets::mostBones) from.Fail("a model has at most 31 bones");
}

} // namespace engine
