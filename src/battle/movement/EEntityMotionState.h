#pragma once

#include <cstdint>

namespace varno {

// The bits of a person's motion state, which travels as one number.
enum EEntityMotionState : int32_t {
    e_EntityMotionSt_Aim,      // in any way, from the hip too
    e_EntityMotionSt_AimScope, // down the sights
    e_EntityMotionSt_PhyScope, // through a scope
    e_EntityMotionSt_Walk,
    e_EntityMotionSt_Run,
    e_EntityMotionSt_Sprint,
    e_EntityMotionSt_Stand,
    e_EntityMotionSt_Crouch,
    e_EntityMotionSt_Grovel,
    e_EntityMotionSt_Steer,
    e_EntityMotionSt_Count
};

constexpr bool HasMotion(int32_t motionState, EEntityMotionState state) { return (motionState >> state & 1) != 0; }

} // namespace varno
