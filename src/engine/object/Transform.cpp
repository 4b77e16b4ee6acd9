/*
 * Keeps each object's place relative to its parent and derives the place in the world only when
 * somebody reads it. A setter changes local values and marks the subtree stale; a later read goes
 * up through the parents and rebuilds the cached matrix and rotation. Marking also counts up
 * `moves` and enters watched objects in one shared list, which TakeMoved hands out and empties.
 * SetParent ties this to the tree: it reads the world values first, relinks the object, then
 * restores them under the new parent.
 */
#include "engine/object/Transform.h"

#include "engine/object/Objects.h"
#include "engine/ui/Rectangle.h"

#include <glm/ext/matrix_transform.hpp>
#include <glm/gtc/quaternion.hpp>

#include <algorithm>
#include <cmath>

namespace engine {

namespace {
// Raw pointers to watched objects that moved since the last TakeMoved. The vector is never freed,
// so it stays usable while other statics are torn down at exit.
std::vector<GameObject*>& Moved() {
    static auto* moved = new std::vector<GameObject*>;
    return *moved;
}

// The same as translation times rotation times scale: scaling a column stretches one of the
// object's own axes, before the turn. PointToLocal undoes these steps in reverse.
glm::mat4 Placement(Vec3 position, Quat rotation, Vec3 scale) {
    glm::mat4 matrix = glm::mat4_cast(rotation);
    matrix[0] *= scale.x;
    matrix[1] *= scale.y;
    matrix[2] *= scale.z;
    matrix[3] = Vec4(position, 1);
    return matrix;
}

// 6 at scale 2 gives 3; 6 at scale 0 stays 6 instead of becoming infinite.
float Unscaled(float value, float scale) { return std::abs(scale) < 1e-6f ? value : value / scale; }

// Takes a scale back. Panels open by growing from nothing, and what joined them meanwhile must grow along: whatever
// is scaled to nothing counts as not scaled.
Vec3 Unscaled(Vec3 value, Vec3 scale) {
    return {Unscaled(value.x, scale.x), Unscaled(value.y, scale.y), Unscaled(value.z, scale.z)};
}
} // namespace

GameObject& Transform::Self() const { return static_cast<GameObject&>(const_cast<Transform&>(*this)); }

void Transform::SetLocalPosition(Vec3 position) {
    // Setting the same value again must not make the subtree stale or raise `moves`, or readers
    // would redo their work for nothing.
    if (position == localPosition) return;
    localPosition = position;
    MarkMoved();
}

void Transform::SetLocalRotation(Quat rotation) {
    // Normalized before the comparison, so that a longer quaternion for the same turn counts as no
    // change.
    rotation = Normalize(rotation);
    if (rotation == localRotation) return;
    localRotation = rotation;
    MarkMoved();
}

void Transform::SetLocalScale(Vec3 scale) {
    if (scale == localScale) return;
    localScale = scale;
    MarkMoved();
}

// The reference leads to the cached matrix, whose content changes with the next update after a
// move. Copy it to keep an old place.
const glm::mat4& Transform::ToWorld() const {
    Update();
    return toWorld;
}

Vec3 Transform::Position() const { return Vec3(ToWorld()[3]); }

Quat Transform::Rotation() const {
    Update();
    return worldRotation;
}

Vec3 Transform::Scale() const {
    if (!parent) return localScale;
    Update();
    // Taking the world turn out of the matrix leaves the scale on the diagonal. What uneven scales
    // above have skewed lands beside the diagonal and is dropped.
    glm::mat3 unturned = glm::mat3_cast(glm::inverse(worldRotation)) * glm::mat3(toWorld);
    return Vec3(unturned[0][0], unturned[1][1], unturned[2][2]);
}

void Transform::SetPosition(Vec3 position) { SetLocalPosition(parent ? parent->PointToLocal(position) : position); }

void Transform::SetRotation(Quat rotation) {
    rotation = Normalize(rotation);
    // World turn is parent times local, so the parent's inverse goes on the left.
    SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * rotation : rotation);
}

void Transform::LookAt(Vec3 point, Vec3 up) { SetRotation(LookRotation(point - Position(), up)); }

void Transform::Move(Vec3 way, bool ownAxes) { SetPosition(Position() + (ownAxes ? DirectionToWorld(way) : way)); }

void Transform::Turn(Vec3 degrees, bool ownAxes) {
    Quat turn = FromEuler(degrees);
    // A factor on the right turns about the object's own axes, one on the left about the world's.
    SetRotation(ownAxes ? Rotation() * turn : turn * Rotation());
}

Vec3 Transform::PointToWorld(Vec3 local) const { return Vec3(ToWorld() * Vec4(local, 1)); }

Vec3 Transform::PointToLocal(Vec3 world) const {
    // Down from the top, since what is flat has no matrix that could be inverted.
    Vec3 point = parent ? parent->PointToLocal(world) : world;
    // With position (1, 0, 0), scale 2 and no turn, the point (5, 0, 0) becomes (4, 0, 0) and then
    // (2, 0, 0).
    return Unscaled(glm::inverse(localRotation) * (point - localPosition), localScale);
}

bool Transform::TakeChanged() {
    // Later moves are only noticed on a transform that is up to date.
    Update();
    // `changed` starts out true, so the first call on a new object reports a change.
    return std::exchange(changed, false);
}

void Transform::MarkMoved() {
    // When this one is stale already, so is all below it.
    if (stale) return;
    stale = true;
    changed = true;
    // Counts marked objects, not calls: moving a parent with two fresh children adds three. Only
    // whether it differs matters.
    ++moves;
    Note();
    for (Transform* child : children) child->MarkMoved();
}

void Transform::Note() {
    // `noted` keeps an object in the list at most once between two calls of TakeMoved.
    if (!watched || noted) return;
    noted = true;
    Moved().push_back(&Self());
}

void Transform::Update() const {
    if (!stale) return;
    stale = false;
    toWorld = Placement(localPosition, localRotation, localScale);
    worldRotation = localRotation;
    if (parent) {
        // ToWorld brings the parent up to date first; only then may its `worldRotation` be read
        // directly, as the next line does. It also means that no fresh object is left under a
        // stale one, on which MarkMoved relies.
        toWorld = parent->ToWorld() * toWorld;
        worldRotation = parent->worldRotation * worldRotation;
    }
}

void Transform::SetWatched(bool on) {
    // MarkMoved stops at a stale object before it notes anything, so watching has to begin from a
    // fresh one.
    Update();
    watched = on;
}

void Transform::TakeMoved(std::vector<GameObject*>& into) {
    into.clear();
    std::swap(into, Moved());
    for (Transform* object : into) object->noted = false;
}

// Must come before the object's memory goes, as the list would otherwise keep a dangling pointer.
void Transform::Forget(GameObject& object) { std::erase(Moved(), &object); }

Ref<GameObject> Transform::Parent() const { return parent; }

GameObject& Transform::Root() const {
    const Transform* top = this;
    while (top->parent) top = top->parent;
    return top->Self();
}

bool Transform::IsBelow(const Transform& other) const {
    const Transform* above = this;
    while (above && above != &other) above = above->parent;
    return above != nullptr;
}

void Transform::SetParent(GameObject* to, bool keepWorldPlace) {
    GameObject& self = Self();
    if (to == parent || self.Doomed()) return;
    if (to && to->IsBelow(*this)) throw GameError("an object can't hang under itself");
    if (to && to->doomed) throw GameError("an object can't hang under a destroyed one");
    // World values and scene depend on the old parents, so they are read before the object is
    // detached. Reading the position also makes the object fresh, so that MarkMoved below isn't
    // stopped.
    Vec3 position = Position(), scale = Scale();
    Quat rotation = Rotation();
    Scene* scene = Root().scene;
    Objects::Detach(self);
    Rectangle::OnTreeChanged(parent);
    parent = to;
    if (to) {
        to->children.push_back(&self);
    } else {
        // A tree that stood in no scene joins the running one when it is put at the top.
        self.scene = scene ? scene : &Objects::RunningScene();
        self.scene->tops.push_back(&self);
    }
    MarkMoved();
    if (keepWorldPlace) {
        SetPosition(position);
        SetRotation(rotation);
        SetLocalScale(Vec3(1));
        // With its own scale at 1, Scale() gives what the parents contribute along the object's
        // axes, hence the rotation is set first. A world scale of 6 under a parent of scale 2
        // becomes a local 3.
        SetLocalScale(Unscaled(scale, Scale()));
    }
    Rectangle::OnMoved(self, keepWorldPlace);
    Rectangle::OnTreeChanged(to);
    // Last, since components may be told here and should find the object linked and placed.
    Objects::SettleTree(self);
}

GameObject& Transform::ChildAt(int32_t index) const {
    if (index < 0 || index >= ChildCount()) ThrowBadIndex(static_cast<size_t>(index), children.size());
    return *children[static_cast<size_t>(index)];
}

Ref<GameObject> Transform::Child(std::string_view path) const {
    const Transform* at = this;
    while (true) {
        size_t slash = path.find('/');
        // The first child of that name is taken, without going back: if two are called "a" and
        // only the second has a "b", "a/b" finds nothing.
        auto found = std::ranges::find(at->children, path.substr(0, slash), &GameObject::Name);
        if (found == at->children.end()) return {};
        if (slash == path.npos) return *found;
        at = *found;
        path.remove_prefix(slash + 1);
    }
}

std::vector<GameObject*>* Transform::Siblings() const {
    if (parent) return &parent->children;
    // Null for the top of a tree that stands in no scene; callers have to check.
    return Self().scene ? &Self().scene->tops : nullptr;
}

int32_t Transform::SiblingIndex() const {
    std::vector<GameObject*>* siblings = Siblings();
    if (!siblings) return 0;
    return static_cast<int32_t>(std::ranges::find(*siblings, &Self()) - siblings->begin());
}

void Transform::SetSiblingIndex(int32_t index) {
    std::vector<GameObject*>* siblings = Siblings();
    // Those that are given up keep their order until each has had its last callbacks.
    if (!siblings || Self().Doomed()) return;
    auto from = std::ranges::find(*siblings, &Self());
    if (from == siblings->end()) return;
    // Any index is accepted: negative ones mean first, too large ones last, which MoveLast uses.
    auto to = siblings->begin() + std::clamp(index, 0, static_cast<int32_t>(siblings->size()) - 1);
    // Of A B C D, moving A to 2 gives B C A D, and moving D to 1 gives A D B C. The others keep
    // their order.
    if (from < to)
        std::rotate(from, from + 1, to + 1);
    else
        std::rotate(to, from, from + 1);
    Rectangle::OnTreeChanged(parent);
}

void Transform::MoveLast() { SetSiblingIndex(INT32_MAX); }

} // namespace engine
