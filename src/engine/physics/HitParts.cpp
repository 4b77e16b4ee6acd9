/*
 * Spares the physics from placing each trigger of a figure whenever a bone turns. While the figure
 * is shown its parts point back to it, and Follow sorts them all by one box around its ball.
 * LeavesBehind marks a part that may wait, and CatchUp places the marked ones.
 */
#include "engine/physics/HitParts.h"

#include "engine/object/Class.h"
#include "engine/physics/PhysicsWorld.h"

#include <algorithm>

namespace engine {

DESCRIBE(HitParts, Component) { fields("reach", &HitParts::reach); }

void HitParts::OnCreated() {
    parts = Object().GetAllBelow<Collider>();
    std::erase_if(parts, [](const Ref<Collider>& part) { return !part->Trigger(); });
}

void HitParts::OnShown() {
    Object().SetWatched(true);
    for (const Ref<Collider>& part : parts) {
        if (part) part->figure = this;
    }
    // An empty room makes Follow sort anew: a ball of radius 1 doesn't fit into a box without
    // size.
    room = {};
    Follow();
    PhysicsWorld::The().Add(*this);
}

void HitParts::OnHidden() {
    PhysicsWorld::The().Remove(*this);
    for (const Ref<Collider>& part : parts) {
        if (!part) continue;
        part->figure = nullptr;
        // Without its figure, the part has to be sorted by its own place again.
        if (part->placed) PhysicsWorld::The().Place(*part);
    }
}

bool HitParts::LeavesBehind(Collider& part) {
    if (!part.Object().IsBelow(Object())) {
        // It hangs elsewhere now, and is a trigger like any other.
        part.figure = nullptr;
        std::erase(parts, &part);
        return false;
    }
    // Questions look at the layer first.
    const int layer = part.placed->getBroadphaseHandle()->m_collisionFilterGroup;
    if (!part.Trigger() || layer != static_cast<int>(1u << part.Object().Layer())) return false;
    part.behind = behind = true;
    return true;
}

void HitParts::Follow() {
    const Vec3 middle = Object().Position(), scale = glm::abs(Object().Scale());
    // The largest axis counts: a reach of 1 at scale (1, 2, 1) makes a radius of 2.
    const Vec3 radius(reach * std::max({scale.x, scale.y, scale.z}));
    const Bounds ball{middle - radius, middle + radius};
    if (glm::all(glm::lessThanEqual(room.lowest, ball.lowest)) &&
        glm::all(glm::lessThanEqual(ball.highest, room.highest)))
        return;
    // All of them are sorted at once, so that is to happen less often.
    const Vec3 spare = 2.0f * PhysicsWorld::roomToMove;
    room = {ball.lowest - spare, ball.highest + spare};
    for (const Ref<Collider>& part : parts) {
        if (part && part->placed) PhysicsWorld::The().Sort(*part, room);
    }
}

void HitParts::CatchUp() {
    behind = false;
    for (const Ref<Collider>& part : parts) {
        if (part && part->behind) PhysicsWorld::The().Place(*part);
    }
}

} // namespace engine
