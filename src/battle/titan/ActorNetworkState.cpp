/*
 * Moves a titan's pose between the animator, the fields and one 32-bit word. All of it is led by
 * the table poseWord, which gives the order and width of the bits and the animator's parameters.
 * Packing and unpacking walk it alike, so moving an entry or changing a width changes the format
 * for both ends.
 */
#include "battle/titan/ActorNetworkState.h"

#include "engine/animation/Animator.h"

namespace varno {

namespace {

// The widths in the table add up to 32, so no field can grow unless another shrinks.
struct PoseBits {
    int32_t ActorNetworkState::* value;
    int width;
    // Of the animator; 0 for what it has no whole number for.
    int32_t parameter = 0;
};

using engine::AnimatorHash;

// From the lowest bit up.
constexpr PoseBits poseWord[] = {
    {&ActorNetworkState::IsGrounded, 1},
    {&ActorNetworkState::Stance, 2, AnimatorHash("Stance")},
    {&ActorNetworkState::L0MotionPhase, 5, AnimatorHash("L0MotionPhase")},
    {&ActorNetworkState::L0MotionForm, 2, AnimatorHash("L0MotionForm")},
    {&ActorNetworkState::L0MotionParameter, 1, AnimatorHash("L0MotionParameter")},
    {&ActorNetworkState::L1MotionPhase, 5, AnimatorHash("L1MotionPhase")},
    {&ActorNetworkState::L1MotionForm, 2, AnimatorHash("L1MotionForm")},
    {&ActorNetworkState::L1MotionParameter, 1, AnimatorHash("L1MotionParameter")},
    {&ActorNetworkState::isWeaponPowerPreserve, 1},
    {&ActorNetworkState::ZevavID, 12},
};

} // namespace

void ActorNetworkState::GetAnimatorParam(const engine::Animator& animator) {
    // Set apart from the loop because it is a bool in the animator; its entry has no parameter and
    // is passed over there. The charge and ZevavID are left untouched too.
    IsGrounded = animator.Bool(AnimatorHash("IsGrounded"));
    for (const PoseBits& bits : poseWord) {
        if (bits.parameter) this->*bits.value = animator.Int(bits.parameter);
    }
}

void ActorNetworkState::SetAnimatorParam(engine::Animator& animator) const {
    animator.SetBool(AnimatorHash("IsGrounded"), IsGrounded);
    for (const PoseBits& bits : poseWord) {
        if (bits.parameter) animator.SetInt(bits.parameter, this->*bits.value);
    }
}

int32_t ActorNetworkState::ToInt32() const {
    int32_t word = 0, shift = 0;
    for (const PoseBits& bits : poseWord) {
        // Grounded 1, stance 2 and L0 phase 3 give 1 + (2 << 1) + (3 << 3) = 29. The mask keeps a
        // value out of its neighbour's bits: a phase of 33 would go out as 1. ZevavID is skipped,
        // which leaves the top 12 bits zero.
        if (bits.value != &ActorNetworkState::ZevavID) word |= (this->*bits.value & ((1 << bits.width) - 1)) << shift;
        shift += bits.width;
    }
    return word;
}

void ActorNetworkState::FromInt32(int32_t word) {
    for (const PoseBits& bits : poseWord) {
        // The mask also cuts off the copies of the sign bit that the right shift brings in when
        // the word is negative.
        this->*bits.value = word & ((1 << bits.width) - 1);
        word >>= bits.width;
    }
}

} // namespace varno
