#pragma once

// All that others are sent of a titan's pose: the phases of its animator, in one word of its snapshots.

#include <cstdint>

namespace engine {
class Animator;
}

namespace varno {

struct ActorNetworkState {
    void GetAnimatorParam(const engine::Animator& animator);
    void SetAnimatorParam(engine::Animator& animator) const;

    int32_t ToInt32() const;
    void FromInt32(int32_t word);

    int32_t IsGrounded = 1, Stance = 0;
    int32_t L0MotionPhase = 0, L0MotionForm = 0, L0MotionParameter = 0;
    int32_t L1MotionPhase = 0, L1MotionForm = 0, L1MotionParameter = 0;
    // Its weapon is being charged.
    int32_t isWeaponPowerPreserve = 0;
    // A flow that the server wants played. It is never sent.
    int32_t ZevavID = 0;
};

} // namespace varno
