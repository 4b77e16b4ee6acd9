#pragma once

// An object of the scene: a name, a place, a list of components. Objects belong to their scene; everybody else holds
// a Ref. What may be absent is returned as a Ref too, so that a missing part is a logged error where it is used.

#include "engine/object/Class.h"
#include "engine/object/Transform.h"

#include <memory>
#include <optional>
#include <span>
#include <string>

namespace engine {

class Scene;

// How a copy begins. It becomes the last child of its parent, or stands at the top of the running scene, with the
// local placement of its original unless it is told another place in the world.
struct CloneAs {
    GameObject* parent = nullptr;
    std::optional<Vec3> position;
    std::optional<Quat> rotation;
    // Its creation callbacks wait until it is first switched on.
    bool hidden = false;
};

class GameObject final : public Trackable, public Transform {
public:
    // At the top of the running scene, or under another object.
    static GameObject& Create(std::string name, GameObject* parent = nullptr);

    const std::string& Name() const { return name; }
    void SetName(std::string to) { name = std::move(to); }
    // Never used twice.
    int32_t InstanceId() const { return id; }

    // 0 to 31. Names of layers and tags live in content/ (see Layers.h).
    int32_t Layer() const { return layer; }
    void SetLayer(int32_t to, bool withChildren = false);
    const std::string& Tag() const { return tag; }
    void SetTag(std::string to) { tag = std::move(to); }

    // The object's own switch, and whether it and all above it are on.
    bool Active() const { return active; }
    bool ActiveInTree() const { return activeInTree; }
    void SetActive(bool on);

    // The creation callback runs inside, unless the object was never active yet.
    template<class T> T& Add() { return static_cast<T&>(*Add(Class::Of<T>()).Get()); }
    // By class as a value or by registered name; none, and a log line, when it can't be made.
    Ref<Component> Add(const Class& type);
    Ref<Component> Add(std::string_view className);

    // By class, base class or interface. On this object; here and below, itself first, in the order of the tree;
    // here and above.
    template<class T> Ref<T> Get() const;
    template<class T> Ref<T> GetOrAdd();
    template<class T> std::vector<Ref<T>> GetAll() const;
    template<class T> Ref<T> GetBelow(bool hiddenToo = true) const;
    template<class T> std::vector<Ref<T>> GetAllBelow(bool hiddenToo = true) const;
    template<class T> Ref<T> GetAbove() const;
    Ref<Component> Get(const Class& type) const;
    std::span<const std::unique_ptr<Component>> Components() const { return components; }

    // A copy with all below it. References inside the tree lead into the copy.
    GameObject& Clone(const CloneAs& as = {}) const;
    GameObject& Clone(GameObject* parent) const { return Clone(CloneAs{.parent = parent}); }

    // At the end of the frame. From now on nobody finds it and nothing in it is called but its last callbacks.
    void Destroy();
    bool Doomed() const { return doomed; }
    // Scene loads spare it, with all it hangs under and all below.
    void KeepAcrossScenes();
    // From now on it ends with that scene, and so does all it hangs under and all below.
    void MoveToScene(Scene& to);

    // Calls a method by name on whichever component of this object has it; false when none has. Like any
    // callback, what it throws is logged and goes no further.
    bool Send(std::string_view message, const Argument& argument = {});

    ~GameObject();

private:
    friend class Component;
    friend class Objects;
    friend class Transform;

    explicit GameObject(std::string name);
    Component* Attach(const Class& type);
    GameObject& Copy(Twins& twins) const;
    void CopyFields(const Twins& twins) const;

    template<class T> static T* As(Component& component);
    template<class T, class Visit> bool Walk(bool hiddenToo, const Visit& visit) const;

    std::string name;
    std::string tag;
    int32_t id;
    int32_t layer = 0;
    bool active = true;
    bool activeInTree = false;
    bool doomed = false;
    std::vector<std::unique_ptr<Component>> components;
    // Of objects at the top. An object without one is a template: it never wakes up.
    Scene* scene = nullptr;
};

template<class T> T* GameObject::As(Component& component) {
    if (component.Doomed()) return nullptr;
    if constexpr (std::derived_from<T, Component>) {
        static const Class* type = Class::Find(typeid(T));
        if (type) return component.GetClass().IsA(*type) ? static_cast<T*>(&component) : nullptr;
    }
    return dynamic_cast<T*>(&component);
}

template<class T, class Visit> bool GameObject::Walk(bool hiddenToo, const Visit& visit) const {
    if (!hiddenToo && !activeInTree) return false;
    for (const auto& component : components) {
        if (T* found = As<T>(*component); found && visit(*component, found)) return true;
    }
    for (GameObject* child : Children()) {
        if (child->Walk<T>(hiddenToo, visit)) return true;
    }
    return false;
}

namespace detail {
template<class T> Ref<T> RefTo(const Component& component, T* as) {
    if constexpr (std::derived_from<T, Trackable>)
        return Ref<T>(as);
    else
        return Ref<T>(as, component);
}
} // namespace detail

template<class T> Ref<T> GameObject::Get() const {
    for (const auto& component : components) {
        if (T* found = As<T>(*component)) return detail::RefTo(*component, found);
    }
    return {};
}

template<class T> Ref<T> GameObject::GetOrAdd() {
    Ref<T> found = Get<T>();
    return found ? found : Ref<T>(&Add<T>());
}

template<class T> std::vector<Ref<T>> GameObject::GetAll() const {
    std::vector<Ref<T>> all;
    for (const auto& component : components) {
        if (T* found = As<T>(*component)) all.push_back(detail::RefTo(*component, found));
    }
    return all;
}

template<class T> Ref<T> GameObject::GetBelow(bool hiddenToo) const {
    Ref<T> first;
    Walk<T>(hiddenToo, [&](const Component& component, T* found) {
        first = detail::RefTo(component, found);
        return true;
    });
    return first;
}

template<class T> std::vector<Ref<T>> GameObject::GetAllBelow(bool hiddenToo) const {
    std::vector<Ref<T>> all;
    Walk<T>(hiddenToo, [&](const Component& component, T* found) {
        all.push_back(detail::RefTo(component, found));
        return false;
    });
    return all;
}

template<class T> Ref<T> GameObject::GetAbove() const {
    for (const GameObject* object = this; object; object = object->Parent().Get()) {
        if (Ref<T> found = object->Get<T>()) return found;
    }
    return {};
}

} // namespace engine
