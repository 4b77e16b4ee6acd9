/*
 * Activates a named motion with two numbers on the caller's controller. Both numbers must be among
 * the arguments, or GetParam throws; without a name nothing is played.
 */
#include "battle/flow/nodes/ZevavAnimator.h"

#include "engine/actor/MotionController.h"

namespace varno {

void ZevavAnimator::OnInitialize() {
    animName = Args().GetParam("animName", std::string());
    rParameter = Args().GetParam<int32_t>("rParameter");
    animForm = Args().GetParam<int32_t>("rForm");
}

void ZevavAnimator::Apply() {
    if (syncState() != e_Local_Entity || animName.empty()) return;
    if (const Ref<MotionController> motion = motionController()) motion->Activate(animName, rParameter, animForm);
}

} // namespace varno
