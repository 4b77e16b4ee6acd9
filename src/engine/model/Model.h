#pragma once

// What an object looks like: a list of solids (see Solid.h). Figures, titans, cars, weapons and houses are all this.
//
//     - Model:
//         solids: [{ box: [0.5, 0.6, 0.3], bone: Chest, color: white, tinted: true }, ...]
//         far: [{ box: [0.5, 1.8, 0.3], at: [0, 0.9, 0], color: grey }]
//         tint: blue
//         shadow: 0.5

#include "engine/model/Shape.h"
#include "engine/picture/Renderer.h"

namespace engine {

class Model : public Renderer {
public:
    Shared<const Shape> solids;
    // Stands in for them from so many metres on. A narrow view brings things nearer.
    Shared<const Shape> far;
    float farFrom = 250;
    float seenTo = 1e9f;
    // The radius of the dark spot on the ground under it.
    float shadow = 0;

    // The colour of its team: "_Color" of its own material, and so gone when it is given another.
    Paint Tint() const;
    void SetTint(Paint to);

    // What one of its solids moves with.
    const GameObject& BoneOf(const Solid& solid) const;
    // None where it is too far away to be seen.
    const Shape* ShapeAt(float distance) const;
    // Gives an object a collider for each of the solids that ask for one, moved by `place`.
    void AddColliders(GameObject& to, const glm::mat4& place = glm::mat4(1)) const;

    void OnCreated() override;
    void Show(SceneList& list) override;
    void Cast(Shadows& shadows) const override;

    // Goes along into the copy of a living object, as its colliders do.
    bool hasColliders = false;

private:
    std::vector<Ref<GameObject>> FindBones(const Shared<const Shape>& shape) const;
    void ShowShadowSpot(SceneList& list) const;

    std::vector<Ref<GameObject>> bones, farBones;
    // A ball around it in every pose, in the object's own measures.
    Vec3 center{0};
    float radius = 0;
};

} // namespace engine
