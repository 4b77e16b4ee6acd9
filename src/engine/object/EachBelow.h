#pragma once

// Visits what GetAllBelow would list, and asks for no memory. Meanwhile the tree must stay as it is.
//
//     EachBelow<Collider>(body, [&](Collider& part) { Physics::Ignore(shell, part); });

#include "engine/object/Class.h"
#include "engine/object/GameObject.h"

namespace engine {

template<class T> void EachBelow(const GameObject& top, const auto& visit) {
    static const Class& wanted = Class::Of<T>();
    for (const auto& component : top.Components()) {
        if (component->GetClass().IsA(wanted)) visit(static_cast<T&>(*component));
    }
    for (const GameObject* child : top.Children()) EachBelow<T>(*child, visit);
}

} // namespace engine
