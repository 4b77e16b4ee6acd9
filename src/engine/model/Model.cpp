/*
 * Turns an object's shapes into draw lists, shadows and colliders. OnCreated has to run first: it
 * finds the bones by name, widens the bounding ball for limbs that move, and adds the colliders
 * once. Show then picks a shape by distance, gathers a matrix for each bone in the order the mesh
 * numbers them, and hands both to the scene list. A model has either a dark spot on the ground or
 * a cast shadow, never both, as Cast turns away whatever has `shadow` above 0.
 */
#include "engine/model/Model.h"

#include "engine/base/Faults.h"
#include "engine/land/Shadows.h"
#include "engine/model/Facets.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/HullCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/RigidBody.h"
#include "engine/picture/SceneList.h"

#include <algorithm>

namespace engine {

DESCRIBE(Model, Renderer) {
    fields("solids", &Model::solids);
    fields("far", &Model::far);
    fields("farFrom", &Model::farFrom);
    fields("seenTo", &Model::seenTo);
    fields("shadow", &Model::shadow);
    fields("tint", &Model::Tint, &Model::SetTint);
    fields("hasColliders", &Model::hasColliders);
}

namespace {

// Direct children are all compared before any of them is searched, so a direct child wins over one
// of the same name deeper inside its sibling.
GameObject* FindBone(const GameObject& above, const std::string& name) {
    for (GameObject* child : above.Children()) {
        if (child->Name() == name) return child;
    }
    for (GameObject* child : above.Children()) {
        if (GameObject* found = FindBone(*child, name)) return found;
    }
    return nullptr;
}

// The landscape under an object. What else is in the way moves too, or is the object itself.
std::optional<Hit> GroundUnder(const GameObject& object, float reach) {
    // Starts a little above the object's origin, so that ground level with its feet is still below
    // the start of the ray.
    Vec3 from = object.Position() + Up * 0.4f;
    for (int32_t tries = 0; tries < 6; ++tries) {
        const std::optional<Hit> hit = Physics::CastRay(from, -Up, reach, Layers::All, false);
        if (!hit || (!hit->collider->Body() && !hit->collider->Object().IsBelow(object))) return hit;
        // Goes on just beneath what was hit, or the next ray would meet the same surface again.
        // After six such layers it gives up and reports no ground.
        from = hit->point - Up * 0.01f;
    }
    return {};
}

} // namespace

Paint Model::Tint() const { return ShownMaterial().GetColor(Material::color); }

void Model::SetTint(Paint to) {
    // OwnMaterial is asked for only when the colour really changes.
    if (to != Tint()) OwnMaterial()->SetColor(Material::color, to);
}

void Model::OnCreated() {
    if (!solids) return;
    bones = FindBones(solids);
    farBones = FindBones(far);
    center = solids->center;
    radius = solids->radius;
    if (!bones.empty()) {
        // Limbs stretch further than they stand now.
        float reach = 0;
        for (const Ref<GameObject>& bone : bones) {
            if (bone) reach = std::max(reach, glm::length(Object().PointToLocal(bone->Position())));
        }
        // The ball moves to the object's origin, so the old offset is added to the radius. With a
        // centre 1 away, a radius of 1.2 and the furthest bone at 1.5, it becomes 1 + 1.2 + 1.95 =
        // 4.15.
        radius += glm::length(std::exchange(center, {})) + reach * 1.3f;
    }
    // A copy arrives with the flag set and its colliders in place; adding them again would double
    // them.
    if (!std::exchange(hasColliders, true)) AddColliders(Object());
}

std::vector<Ref<GameObject>> Model::FindBones(const Shared<const Shape>& shape) const {
    std::vector<Ref<GameObject>> found;
    if (!shape) return found;
    for (const std::string& name : shape->bones) {
        // A missing bone keeps its empty place in the list, since the position here is the bone's
        // number in the mesh less one.
        found.emplace_back(FindBone(Object(), name));
        if (!found.back()) Faults::Report("the model '{}' has no bone '{}'", Object().Name(), name);
    }
    return found;
}

void Model::AddColliders(GameObject& to, const glm::mat4& place) const {
    if (!solids) return;
    for (const Solid& solid : solids->solids) {
        if (!solid.solid) continue;
        const bool plain = solid.form == Solid::Form::Box && solid.top == Vec2(1) && solid.shift == Vec2(0);
        // Only an upright, untapered box that `place` leaves where it is can be a BoxCollider.
        // Everything else becomes a hull of its corners.
        if (plain && solid.turn == Quat(1, 0, 0, 0) && place == glm::mat4(1)) {
            auto& box = to.Add<BoxCollider>();
            box.SetCenter(solid.at);
            box.SetSize(solid.size);
            continue;
        }
        auto& hull = to.Add<HullCollider>();
        hull.points = solid.Corners();
        for (Vec3& point : hull.points) point = place * Vec4(point, 1);
        hull.Reshape();
    }
}

const GameObject& Model::BoneOf(const Solid& solid) const {
    const GameObject* bone = solid.bone.empty() ? nullptr : FindBone(Object(), solid.bone);
    return bone ? *bone : Object();
}

const Shape* Model::ShapeAt(float distance) const {
    if (distance > seenTo) return nullptr;
    // With the default of 250, a distance of exactly 250 still shows the full solids.
    return far && distance > farFrom ? far.get() : solids.get();
}

void Model::Show(SceneList& list) {
    const glm::mat4& toWorld = Object().ToWorld();
    const Vec3 middle = toWorld * Vec4(center, 1);
    // The longest axis counts, so that the ball still covers an object stretched in one direction.
    const float scale = std::max({glm::length(toWorld[0]), glm::length(toWorld[1]), glm::length(toWorld[2])});
    const float distance = glm::distance(middle, list.Eye()), seeming = list.Seeming(distance);
    const Shape* shape = ShapeAt(seeming);
    if (!shape || !list.Sees(middle, radius * scale)) return;

    std::array<glm::mat4, facets::mostBones> places;
    size_t count = 0;
    // Mark 0 is the object itself, so its matrix comes first. Shapes are held to 31 bones when
    // they are read, which together with this one just fills the array.
    places[count++] = toWorld;
    for (const Ref<GameObject>& bone : shape == solids.get() ? bones : farBones) {
        // The solids of a hidden bone shrink to nothing.
        places[count++] = bone && bone->ActiveInTree() ? bone->ToWorld() : glm::mat4(0);
    }
    const Look look = ShownMaterial().ToLook();
    // A see-through tint moves even the opaque mesh to the later pass.
    const auto pass = look.tint.a < 1 ? SceneList::Pass::SeeThrough : SceneList::Pass::Opaque;
    list.AddFacets(pass, shape->opaque, {places.data(), count}, distance, look);
    list.AddFacets(SceneList::Pass::SeeThrough, shape->seeThrough, {places.data(), count}, distance, look);
    // A spot of 0.5 at scale 1 is drawn up to a seeming distance of 75.
    if (shadow > 0 && seeming < shadow * scale * 150) ShowShadowSpot(list);
}

void Model::Cast(Shadows& shadows) const {
    if (!solids || shadow > 0 || !bones.empty() || !shadows.Reach(Object().PointToWorld(center), radius)) return;
    // What is built to stay has colliders, and no body.
    if (std::ranges::none_of(solids->solids, &Solid::solid) || Object().GetAbove<RigidBody>()) return;
    shadows.Add(*this, Object().ToWorld());
}

void Model::ShowShadowSpot(SceneList& list) const {
    const float size = shadow * std::abs(Object().Scale().x), reach = 4 + size * 8;
    const std::optional<Hit> ground = GroundUnder(Object(), reach);
    if (!ground) return;
    const float height = Object().Position().y - ground->point.y;
    // The spot fades with height: a size of 0.5 gives a reach of 8, and 2 above the ground leaves
    // a strength of 0.75.
    list.AddShadowSpot(ground->point, ground->normal, size, 1 - Clamp01(height / reach));
}

} // namespace engine
