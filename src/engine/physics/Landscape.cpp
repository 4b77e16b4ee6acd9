/*
 * Gathers the solid colliders without a body that are near a box, and hands each to the visitor as
 * triangles in the world. The search only collects; the visits come after it has ended. All pieces
 * share one list of corners, so a piece holds only until its visit returns.
 */
#include "engine/physics/Landscape.h"

#include "engine/physics/PhysicsWorld.h"
#include "engine/physics/ShapeMesh.h"

namespace engine {

namespace {

struct LandscapeSearch final : btBroadphaseAabbCallback, btTriangleCallback {
    bool process(const btBroadphaseProxy* proxy) override {
        const Collider& collider = PhysicsWorld::ColliderOf(proxy);
        // The shift binds before the &: layers 0b100 and layer 2 give 1.
        const bool wanted = layers >> collider.Object().Layer() & 1;
        if (wanted && !collider.Trigger() && !collider.Doomed() && !collider.Body()) {
            found.push_back(static_cast<const btCollisionObject*>(proxy->m_clientObject));
        }
        return true;
    }

    // Called by Bullet for each triangle near the box, with corners as the shape sees them;
    // `place` takes them into the world.
    void processTriangle(btVector3* triangle, int, int) override {
        for (const btVector3& corner : std::span(triangle, 3)) corners.push_back(FromBullet(place(corner)));
    }

    Landscape::Piece PieceOf(const btCollisionObject& object, const Bounds& bounds) {
        const btCollisionShape& shape = *object.getCollisionShape();
        place = object.getWorldTransform();
        corners.clear();
        if (shape.isConcave()) {
            btVector3 lowest, highest;
            // The shape wants the box in its own space. A turned box gets a larger one around it,
            // so triangles slightly outside the bounds may come along.
            btTransformAabb(ToBullet(bounds.lowest), ToBullet(bounds.highest), 0, place.inverse(), lowest, highest);
            static_cast<const btConcaveShape&>(shape).processAllTriangles(this, lowest, highest);
        } else {
            const Mesh mesh = MeshOf(shape);
            for (const uint32_t index : mesh.triangles) {
                corners.push_back(FromBullet(place(ToBullet(mesh.vertices[index].position))));
            }
        }
        return {corners, shape.isConvex()};
    }

    uint32_t layers = 0;
    std::vector<const btCollisionObject*> found;
    btTransform place = btTransform::getIdentity();
    std::vector<Vec3> corners;
};

} // namespace

void Landscape::VisitIn(const Bounds& bounds, uint32_t layers, const std::function<void(const Piece&)>& visit) {
    PhysicsWorld& world = PhysicsWorld::The();
    world.Follow();
    LandscapeSearch search;
    search.layers = layers;
    world.Bullet().getBroadphase()->aabbTest(ToBullet(bounds.lowest), ToBullet(bounds.highest), search);
    for (const btCollisionObject* object : search.found) visit(search.PieceOf(*object, bounds));
}

} // namespace engine
