/*
 * Turns a Bullet shape into triangles. Boxes, spheres and capsules are built anew from their
 * measures, while hulls and concave shapes hand over their own triangles, which TriangleList
 * collects and joins at equal corners. A shape of any other kind gives an empty mesh.
 */
#include "engine/physics/ShapeMesh.h"

#include "engine/physics/HullShape.h"
#include "engine/physics/PhysicsWorld.h"

#include <cmath>
#include <string_view>
#include <unordered_map>

namespace engine {

namespace {

constexpr std::array<uint8_t, 4> flat{0, 0, 0, 0};

void AddQuad(Mesh& to, uint32_t a, uint32_t b, uint32_t c, uint32_t d) {
    // The corners have to go round the quad in order: both triangles share the diagonal from a to
    // c and turn the same way.
    to.triangles.insert(to.triangles.end(), {a, b, c, c, d, a});
}

Mesh Box(Vec3 half) {
    Mesh mesh;
    // A corner's index is made of bits: 1 for +x, 2 for +y, 4 for +z. Corner 5 thus lies at +x,
    // -y, +z, and the quads below rely on it.
    for (const float z : {-half.z, half.z}) {
        for (const float y : {-half.y, half.y}) {
            for (const float x : {-half.x, half.x}) mesh.vertices.push_back({.position = {x, y, z}, .color = flat});
        }
    }
    AddQuad(mesh, 0, 2, 3, 1);
    AddQuad(mesh, 5, 7, 6, 4);
    AddQuad(mesh, 4, 6, 2, 0);
    AddQuad(mesh, 1, 3, 7, 5);
    AddQuad(mesh, 2, 6, 7, 3);
    AddQuad(mesh, 4, 0, 1, 5);
    return mesh;
}

// A sphere, its upper and its lower half pulled apart by as much as a capsule is long.
Mesh Round(float radius, float halfLine) {
    constexpr uint32_t columns = 24, rings = 7; // a ring from the equator to the pole
    Mesh mesh;
    for (const float side : {-1.0f, 1.0f}) {
        for (uint32_t i = 0; i < rings; ++i) {
            // Rings run from the lower pole up to the upper one: below, i = 0 is the pole, above,
            // it is the equator.
            const float latitude = static_cast<float>(side < 0 ? rings - 1 - i : i) / (rings - 1) * Pi / 2;
            for (uint32_t column = 0; column < columns; ++column) {
                const float longitude = static_cast<float>(column) / columns * 2 * Pi;
                const float out = std::cos(latitude);
                const Vec3 normal(out * std::cos(longitude), side * std::sin(latitude), out * std::sin(longitude));
                const Vec3 color = (normal + 1.0f) * 0.5f;
                mesh.vertices.push_back({.position = normal * radius + Vec3(0, side * halfLine, 0),
                                         .color = ToBytes({color.x, color.y, color.z, 1})});
            }
        }
    }
    // 14 rings make 13 bands. The one between ring 6 and 7 joins the two equators: it is the wall
    // of a capsule and has no height in a sphere.
    for (uint32_t ring = 0; ring + 1 < 2 * rings; ++ring) {
        for (uint32_t column = 0; column < columns; ++column) {
            const uint32_t here = ring * columns + column, next = ring * columns + (column + 1) % columns;
            AddQuad(mesh, here, here + columns, next + columns, next);
        }
    }
    return mesh;
}

// Neighbours share their corners: a terrain has many.
struct TriangleList : btTriangleCallback {
    void processTriangle(btVector3* corners, int, int) override {
        for (int i = 0; i < 3; ++i) {
            const Vec3 place = FromBullet(corners[i]);
            // The size is the index that a new corner gets; a known one keeps its old index. Only
            // exactly equal places are joined.
            const auto [entry, isNew] = known.try_emplace(place, static_cast<uint32_t>(mesh.vertices.size()));
            if (isNew) mesh.vertices.push_back({.position = place, .color = flat});
            mesh.triangles.push_back(entry->second);
        }
    }
    struct Hash {
        size_t operator()(const Vec3& place) const {
            return std::hash<std::string_view>()({reinterpret_cast<const char*>(&place), sizeof place});
        }
    };
    std::unordered_map<Vec3, uint32_t, Hash> known;
    Mesh mesh;
};

} // namespace

Mesh MeshOf(const btCollisionShape& shape) {
    switch (shape.getShapeType()) {
    case BOX_SHAPE_PROXYTYPE:
        return Box(FromBullet(static_cast<const btBoxShape&>(shape).getHalfExtentsWithMargin()));
    case SPHERE_SHAPE_PROXYTYPE:
        return Round(static_cast<const btSphereShape&>(shape).getRadius(), 0);
    case CAPSULE_SHAPE_PROXYTYPE: {
        const auto& capsule = static_cast<const btCapsuleShape&>(shape);
        return Round(capsule.getRadius(), capsule.getHalfHeight());
    }
    default:
        break;
    }
    TriangleList list;
    if (shape.getShapeType() == CONVEX_HULL_SHAPE_PROXYTYPE) {
        // The cast is unchecked, so each convex hull that comes here has to be a HullShape.
        for (HullShape::Triangle each : static_cast<const HullShape&>(shape).Triangles())
            list.processTriangle(each.data(), 0, 0);
    } else if (shape.isConcave()) {
        // Bullet asks for a box to search; this one is large enough to leave nothing out.
        const btVector3 far(BT_LARGE_FLOAT, BT_LARGE_FLOAT, BT_LARGE_FLOAT);
        static_cast<const btConcaveShape&>(shape).processAllTriangles(&list, -far, far);
    }
    return std::move(list.mesh);
}

} // namespace engine
