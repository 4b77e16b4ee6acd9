/*
 * Changes the speed and gait settings of the caller's MotionController and can undo the gait.
 * Apply serves both ends of the flow, and switched remembers the controller between them so that
 * OnReset can undo an early stop.
 */
#include "battle/flow/nodes/ZevavActorMoveType.h"

#include "engine/actor/MotionController.h"

namespace varno {

void ZevavActorMoveType::OnInitialize() {
    moveType = Args().GetParam<int32_t>("moveType");
    moveSpeed = Args().GetParam<float>("moveSpeed");
}

void ZevavActorMoveType::Apply() {
    const Ref<MotionController> motion = motionController();
    if (syncState() != e_Local_Entity || !motion) return;
    // At the end IsFinished() is true, so the same call switches back.
    Switch(*motion, !IsFinished());
    switched = applyMode() == E_APPLY_BOTH_AT_BEGINNING_END && !IsFinished() ? motion : nullptr;
}

// A flow that is cut short would leave him sliding for good.
void ZevavActorMoveType::OnReset() {
    if (switched) Switch(*switched, false);
    switched = nullptr;
}

// The speed is written when switching off as well; other move types change nothing.
void ZevavActorMoveType::Switch(MotionController& motion, bool on) const {
    if (moveType == Slide) {
        motion.slideSpeed = moveSpeed;
        motion.slides = on;
    } else if (moveType == Walk) {
        motion.walkSpeed = moveSpeed;
        motion.defaultToRun = !on;
    }
}

} // namespace varno
