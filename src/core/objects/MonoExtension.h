#pragma once

// What is often done to objects that may not be there. Does nothing then.

#include "core/Engine.h"
#include "engine/object/GameObject.h"

namespace varno {

inline void SetActiveSafely(const Ref<GameObject>& object, bool active) {
    if (object) object->SetActive(active);
}
inline void SetActiveSafely(const Ref<Component>& component, bool active) {
    if (component) component->Object().SetActive(active);
}

// Keeps its place in the world.
inline void SetParent(const Ref<GameObject>& object, const Ref<GameObject>& parent) {
    if (object && parent) object->SetParent(parent.Get());
}

// A child by name, or one further down by "a/b/c".
inline Ref<GameObject> FindChild(const Ref<GameObject>& object, std::string_view path) {
    return object ? object->Child(path) : nullptr;
}
template<class T> Ref<T> FindChildComponent(const Ref<GameObject>& object, std::string_view path) {
    const Ref<GameObject> child = FindChild(object, path);
    return child ? child->Get<T>() : nullptr;
}

// One coordinate of a place.
inline void SetPositionX(GameObject& object, float x) {
    object.SetPosition({x, object.Position().y, object.Position().z});
}
inline void SetPositionY(GameObject& object, float y) {
    object.SetPosition({object.Position().x, y, object.Position().z});
}
inline void SetPositionZ(GameObject& object, float z) {
    object.SetPosition({object.Position().x, object.Position().y, z});
}
inline void SetLocalPositionX(GameObject& object, float x) {
    object.SetLocalPosition({x, object.LocalPosition().y, object.LocalPosition().z});
}
inline void SetLocalPositionY(GameObject& object, float y) {
    object.SetLocalPosition({object.LocalPosition().x, y, object.LocalPosition().z});
}
inline void SetLocalPositionZ(GameObject& object, float z) {
    object.SetLocalPosition({object.LocalPosition().x, object.LocalPosition().y, z});
}

} // namespace varno
