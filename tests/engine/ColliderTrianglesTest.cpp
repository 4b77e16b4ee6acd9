// The triangles by which colliders are seen.
#include "engine/object/Objects.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/TerrainCollider.h"
#include "engine/ui/Mesh.h"

#include <gtest/gtest.h>

using namespace engine;

namespace {

// Each call makes a new object at {100, 20, 30}. Standing away from the origin matters, since
// triangles whose matrix left out the position would miss the world bounds.
template<class Shape> Shape& Add() {
    GameObject& object = GameObject::Create("collider");
    object.SetPosition({100, 20, 30});
    return object.Add<Shape>();
}

TEST(ColliderTriangles, AreAsLargeAsTheShape) {
    BoxCollider& box = Add<BoxCollider>();
    box.SetSize({4000, 1, 2});
    box.SetCenter({1, 2, 3});
    // Only y is stretched, to tell a scale applied per axis from one applied as a whole: the
    // height of 1 becomes 2.
    box.Object().SetLocalScale({1, 2, 1});
    Add<SphereCollider>().SetRadius(3);
    CapsuleCollider& capsule = Add<CapsuleCollider>();
    capsule.SetRadius(1);
    capsule.SetHeight(5);
    MeshCollider& mesh = Add<MeshCollider>();
    mesh.points = {{0, 0, 0}, {1, 0, 0}, {0, 2, 3}};
    mesh.triangles = {0, 1, 2};
    mesh.SetCenter({});
    TerrainCollider& terrain = Add<TerrainCollider>();
    terrain.columns = terrain.rows = 3;
    // The middle of the 3 x 3 grid rises to 7 and its last corner sinks to -7, so the bounds have
    // to reach both above and below the ground level.
    terrain.heights = {0, 0, 0, 0, 7, 0, 0, 0, -7};
    terrain.Reshape();

    for (const Collider* each : std::initializer_list<const Collider*>{&box, &capsule, &mesh, &terrain}) {
        ASSERT_FALSE(each->Triangles()->triangles.empty());
        const Vec3 infinite(std::numeric_limits<float>::infinity());
        // The bounds begin inside out, so the first corner replaces both ends. Without any corner
        // they would stay infinite, which is why the triangles are asserted beforehand.
        Bounds seen{infinite, -infinite};
        for (const uint32_t corner : each->Triangles()->triangles) {
            const Vec3 place = each->TrianglesToWorld() * Vec4(each->Triangles()->vertices.at(corner).position, 1);
            seen = {glm::min(seen.lowest, place), glm::max(seen.highest, place)};
        }
        const Bounds real = each->WorldBounds();
        EXPECT_LT(glm::length(seen.lowest - real.lowest), 0.05f) << each->GetClass().Name();
        EXPECT_LT(glm::length(seen.highest - real.highest), 0.05f) << each->GetClass().Name();
    }
}

} // namespace
