#pragma once

// Where an object stands and what it hangs under. Every GameObject is one. World values are computed when asked for
// and kept until something above moves.

#include "engine/base/Ref.h"
#include "engine/math/Math.h"

#include <glm/ext/matrix_float4x4.hpp>

#include <cstdint>
#include <span>
#include <string_view>
#include <vector>

namespace engine {

class GameObject;

class Transform {
public:
    Vec3 LocalPosition() const { return localPosition; }
    Quat LocalRotation() const { return localRotation; }
    Vec3 LocalScale() const { return localScale; }
    Vec3 LocalEuler() const { return ToEuler(localRotation); }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(Quat rotation);
    void SetLocalScale(Vec3 scale);
    void SetLocalEuler(Vec3 degrees) { SetLocalRotation(FromEuler(degrees)); }

    Vec3 Position() const;
    Quat Rotation() const;
    // Exact only while no turned object hangs under an unevenly scaled one.
    Vec3 Scale() const;
    Vec3 Euler() const { return ToEuler(Rotation()); }
    void SetPosition(Vec3 position);
    void SetRotation(Quat rotation);
    void SetEuler(Vec3 degrees) { SetRotation(FromEuler(degrees)); }

    Vec3 Right() const { return Rotation() * engine::Right; }
    Vec3 Up() const { return Rotation() * engine::Up; }
    Vec3 Forward() const { return Rotation() * engine::Forward; }
    void SetForward(Vec3 direction) { SetRotation(LookRotation(direction)); }
    void LookAt(Vec3 point, Vec3 up = engine::Up);

    // Along the object's own axes, or the world's.
    void Move(Vec3 way, bool ownAxes = true);
    void Turn(Vec3 degrees, bool ownAxes = true);

    // Points are moved, turned and scaled, directions only turned.
    Vec3 PointToWorld(Vec3 local) const;
    Vec3 PointToLocal(Vec3 world) const;
    Vec3 DirectionToWorld(Vec3 local) const { return Rotation() * local; }
    Vec3 DirectionToLocal(Vec3 world) const { return glm::inverse(Rotation()) * world; }
    const glm::mat4& ToWorld() const;

    // True once after the object moved, turned or was scaled, by itself or with what it hangs under.
    bool TakeChanged();

    // None at the top of the scene.
    Ref<GameObject> Parent() const;
    GameObject& Root() const;
    // Under another object, or at the top of the scene for none. Keeps the place in the world, or the local one.
    void SetParent(GameObject* parent, bool keepWorldPlace = true);
    // Itself counts too.
    bool IsBelow(const Transform& other) const;

    // Direct children, in order. Take care when a callback may change them: index, or copy.
    std::span<GameObject* const> Children() const { return children; }
    int32_t ChildCount() const { return static_cast<int32_t>(children.size()); }
    GameObject& ChildAt(int32_t index) const;
    // A direct child by name or one further down by "a/b/c", hidden ones too.
    Ref<GameObject> Child(std::string_view path) const;
    int32_t SiblingIndex() const;
    void SetSiblingIndex(int32_t index);
    void MoveFirst() { SetSiblingIndex(0); }
    void MoveLast();

    // For parts of the engine that mirror placements (physics): an object is noted whenever its place in the
    // world or its layer changes. Whoever takes the notes must read each object's world place, or its later moves go
    // unnoticed.
    void SetWatched(bool on);
    static void TakeMoved(std::vector<GameObject*>& into);
    // As long as this number stays the same, whoever has read places in the world need not read them again.
    static uint64_t Moves() { return moves; }

protected:
    Transform() = default;
    ~Transform() = default;

private:
    friend class GameObject;
    friend class Objects;

    static void Forget(GameObject& object);
    GameObject& Self() const;
    std::vector<GameObject*>* Siblings() const;
    void MarkMoved();
    void Note();
    void Update() const;

    static inline uint64_t moves = 0;

    GameObject* parent = nullptr;
    std::vector<GameObject*> children;

    Vec3 localPosition{};
    Quat localRotation{1, 0, 0, 0};
    Vec3 localScale{1, 1, 1};

    mutable glm::mat4 toWorld{1};
    mutable Quat worldRotation{1, 0, 0, 0};
    // Whenever this one is, all below it are too.
    mutable bool stale = true;
    bool changed = true;
    bool watched = false;
    bool noted = false;
};

} // namespace engine
