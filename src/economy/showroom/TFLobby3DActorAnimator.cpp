/*
 * Remembers the weapon type and hands it to the animator when it is set, shown or first run,
 * provided the animator is ready.
 */
#include "economy/showroom/TFLobby3DActorAnimator.h"

#include "engine/animation/Animator.h"

namespace varno {

DESCRIBE(TFLobby3DActorAnimator, Component) {}

void TFLobby3DActorAnimator::SetWeaponType(int32_t type) {
    wepaonType = type;
    TryApplyCache();
}

void TFLobby3DActorAnimator::TryApplyCache() {
    const Ref<Animator> animator = Object().Get<Animator>();
    if (animator && animator->Ready() && Enabled()) animator->SetInt(AnimatorHash("WeaponType"), wepaonType);
}

} // namespace varno
