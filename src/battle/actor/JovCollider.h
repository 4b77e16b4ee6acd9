#pragma once

// Marks a collider as an entity's: who finds it with a ray or an overlap asks here whose it is.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace engine {
class BoxCollider;
class SphereCollider;
} // namespace engine

namespace varno {

class JovAbstractPlayer;

enum class EEntityColliderType {
    CheckTargetCollider, // the target as a whole
    OuterLockCollider,   // where aiming begins to be helped
    InnerLockCollider,
    Count
};

class JovCollider final : public Component {
public:
    // Half the radius of a person's outer lock.
    float defaultSize = 1;

    void Attach(JovAbstractPlayer& owner, EEntityColliderType type);

    const Ref<JovAbstractPlayer>& Entity() const { return entity; }
    // Whichever its object has.
    const Ref<SphereCollider>& Sphere() const { return sphere; }
    const Ref<BoxCollider>& Box() const { return box; }

    // A person's outer lock goes down and up with him.
    void OnFrame() override;

private:
    Ref<JovAbstractPlayer> entity;
    Ref<SphereCollider> sphere;
    Ref<BoxCollider> box;
    EEntityColliderType colliderType = EEntityColliderType::CheckTargetCollider;
};

} // namespace varno
