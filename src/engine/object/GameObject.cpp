/*
 * Builds, copies, switches and moves the objects of a scene, and leaves waking and ending them to
 * Objects. Create and Clone first make a loose object that belongs to no scene, then hand it to
 * Objects::Place, which links and settles it. A copy takes two passes over the tree, Copy for
 * objects and components and CopyFields for their values, joined by one Twins map. Destroy only
 * dooms, so doomed components stay in the lists for a while, and Get, Copy and Send pass over
 * them.
 */
#include "engine/object/GameObject.h"

#include "engine/base/Faults.h"
#include "engine/object/Objects.h"

#include <algorithm>

namespace engine {

namespace {
// Shared by objects and components, so an object and a component don't get the same id. The first
// is 1.
int32_t lastId = 0;
}

GameObject::GameObject(std::string name) : name(std::move(name)), id(++lastId) {}

GameObject::~GameObject() {
    if (noted) Transform::Forget(*this);
    // A child that was doomed by itself has left this list in Objects::Detach, so it isn't deleted
    // twice.
    for (GameObject* child : children) delete child;
}

GameObject& GameObject::Create(std::string name, GameObject* parent) {
    GameObject& object = Objects::MakeLoose(std::move(name));
    Objects::Place(object, parent);
    return object;
}

void GameObject::SetLayer(int32_t to, bool withChildren) {
    if (to < 0 || to > 31) throw GameError("there are 32 layers");
    if (to != layer) {
        layer = to;
        Note();
    }
    if (!withChildren) return;
    // Runs even when this object had the layer already, since those below may differ.
    for (GameObject* child : children) child->SetLayer(to, true);
}

void GameObject::SetActive(bool on) {
    if (on == active) return;
    active = on;
    Objects::SettleTree(*this);
}

// Doesn't settle the component: Add does so at once, while a copy waits for Place, when its fields
// have their values.
Component* GameObject::Attach(const Class& type) {
    if (doomed) throw GameError("a destroyed object takes no components");
    std::unique_ptr<Component> made = type.Create();
    if (!made) return nullptr;
    made->object = this;
    made->describedBy = &type;
    made->id = ++lastId;
    return components.emplace_back(std::move(made)).get();
}

Ref<Component> GameObject::Add(const Class& type) {
    Component* component = Attach(type);
    if (component)
        component->Settle();
    else
        Faults::Report("'{}' can't get a {}: others derive from it, nobody makes one", name, type.Name());
    return component;
}

Ref<Component> GameObject::Add(std::string_view className) {
    const Class* type = Class::Find(className);
    if (type) return Add(*type);
    Faults::Report("'{}' can't get a {}: there is no such component", name, className);
    return {};
}

Ref<Component> GameObject::Get(const Class& type) const {
    for (const auto& component : components) {
        if (!component->Doomed() && component->GetClass().IsA(type)) return component.get();
    }
    return {};
}

GameObject& GameObject::Copy(Twins& twins) const {
    GameObject& copy = Objects::MakeLoose(name);
    twins.Add(this, &copy);
    copy.tag = tag;
    copy.layer = layer;
    copy.active = active;
    copy.SetLocalPosition(localPosition);
    copy.SetLocalRotation(localRotation);
    copy.SetLocalScale(localScale);
    for (const auto& component : components) {
        if (component->Doomed()) continue;
        // Entered as Component*, because the map keeps void* and CopyFields casts back to just
        // that type.
        twins.Add(component.get(), copy.Attach(component->GetClass()));
    }
    for (GameObject* child : children) {
        GameObject& twin = child->Copy(twins);
        twin.parent = &copy;
        copy.children.push_back(&twin);
    }
    return copy;
}

void GameObject::CopyFields(const Twins& twins) const {
    for (const auto& component : components) {
        if (void* twin = twins.Find(component.get())) {
            component->GetClass().CopyFields(*component, *static_cast<Component*>(twin), twins);
        }
    }
    for (GameObject* child : children) child->CopyFields(twins);
}

GameObject& GameObject::Clone(const CloneAs& as) const {
    GameObject& copy = Objects::MakeLoose(*this);
    // Before Place, which would otherwise wake the copy.
    if (as.hidden) copy.active = false;
    const Transform* parent = as.parent;
    if (as.position) copy.SetLocalPosition(parent ? parent->PointToLocal(*as.position) : *as.position);
    // Takes the parent's turn out of the wanted one: 120 degrees in the world under a parent
    // turned 90 about the same axis leave 30.
    if (as.rotation) copy.SetLocalRotation(parent ? glm::inverse(parent->Rotation()) * *as.rotation : *as.rotation);
    Objects::Place(copy, as.parent);
    return copy;
}

void GameObject::Destroy() { Objects::Doom(*this); }

void GameObject::KeepAcrossScenes() { MoveToScene(*Objects::AllScenes().front()); }

void GameObject::MoveToScene(Scene& to) {
    GameObject& top = Root();
    if (top.doomed || !top.scene || top.scene == &to) return;
    std::erase(top.scene->tops, &top);
    top.scene = &to;
    to.tops.push_back(&top);
}

bool GameObject::Send(std::string_view message, const Argument& argument) {
    // A message may add components to its own object.
    const size_t count = components.size();
    bool heard = false;
    for (size_t i = 0; i < count; ++i) {
        // Refers to the component itself, not to its slot, as the list may grow and move during
        // the call.
        Component& component = *components[i];
        if (component.Doomed()) continue;
        // One that fails has heard it.
        bool known = true;
        Objects::Guard(&component, message, [&] { known = component.GetClass().Send(message, component, argument); });
        heard = heard || known;
    }
    return heard;
}

} // namespace engine
