/*
 * Swings the bone until its pointer faces the target, then keeps only as much of that swing as the
 * limit and both weights allow.
 */
#include "engine/animation/AimSolver.h"

namespace engine {

DESCRIBE(AimSolver, Component) {
    fields("bone", &AimSolver::bone);
    fields("pointer", &AimSolver::pointer);
    fields("target", &AimSolver::target);
    fields("aimWeight", &AimSolver::aimWeight);
    fields("mostTurn", &AimSolver::mostTurn);
}

void AimSolver::Solve() {
    if (target) IKPosition = target->Position();
    const float weight = Clamp01(IKPositionWeight) * Clamp01(aimWeight);
    if (!bone || weight == 0) return;

    const GameObject& aiming = pointer ? *pointer : *bone;
    const Quat posed = bone->Rotation();
    // Each turn carries the pointer elsewhere, so that it misses again, by much less.
    for (int32_t round = 0; round < 3; ++round)
        bone->SetRotation(FromToRotation(aiming.Forward(), IKPosition - aiming.Position()) * bone->Rotation());
    // Measured from the animated pose: a swing of 90 degrees is cut to 70 by mostTurn, and a
    // weight of 0.5 leaves 35.
    bone->SetRotation(Slerp(posed, RotateTowards(posed, bone->Rotation(), mostTurn), weight));
}

} // namespace engine
