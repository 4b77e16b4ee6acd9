#pragma once

// Turns one bone, after the animator has posed it, so that what it carries points at a place in the world. While
// enabled it does so late in every frame; who wants to choose the moment disables it and calls Solve.
//
//     - AimSolver: { bone: Chest, pointer: RightHand }

#include "engine/object/GameObject.h"

namespace engine {

class AimSolver final : public Component {
public:
    Ref<GameObject> bone;
    // Its forward is what aims. It hangs below the bone; without one, the bone itself aims.
    Ref<GameObject> pointer;
    // While there is one, its place is the IKPosition.
    Ref<GameObject> target;
    Vec3 IKPosition{};
    // Both from 0 to 1, and multiplied: whether the figure can aim at all, and how far it has raised its weapon.
    float IKPositionWeight = 1;
    float aimWeight = 1;
    // No back bends further, in degrees.
    float mostTurn = 70;

    void Solve();

    void OnLateFrame() override { Solve(); }
};

} // namespace engine
