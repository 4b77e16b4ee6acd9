/*
 * Starts the animator when shown and books DestroySelf for the end of its Time(); being hidden
 * earlier cancels the booking.
 */
#include "view/spare/UVAnimatorRemover.h"

#include "view/effects/PooledEffect.h"
#include "view/effects/UVTextureAnimator.h"

namespace varno {

DESCRIBE(UVAnimatorRemover, Component) {}

void UVAnimatorRemover::OnShown() {
    const Ref<UVTextureAnimator> animator = Object().Get<UVTextureAnimator>();
    animator->PlayEx();
    removal = Scheduler::Schedule(animator->Time(), {this, &UVAnimatorRemover::DestroySelf});
}

void UVAnimatorRemover::OnHidden() {
    // Asks first, because the object may be hidden when no scheduler exists.
    if (Scheduler::HasInstance()) Scheduler::Cancel(removal);
}

void UVAnimatorRemover::DestroySelf() {
    if (Object().ActiveInTree()) ReturnEffect(Object());
}

} // namespace varno
