/*
 * Finds the points of a weapon's model that its template left empty, and plays the model's named
 * clips.
 */
#include "battle/item/JovWeaponBaseView.h"

#include "engine/animation/ClipPlayer.h"

namespace varno {

DESCRIBE(JovWeaponBaseView, ItemView) {
    fields("mFirePoint", &JovWeaponBaseView::mFirePoint);
    fields("mMuzzlePoint", &JovWeaponBaseView::mMuzzlePoint);
    fields("mSmokePoint", &JovWeaponBaseView::mSmokePoint);
    fields("mShellPoint", &JovWeaponBaseView::mShellPoint);
    fields("mScope", &JovWeaponBaseView::mScope);
    fields("mSliencer", &JovWeaponBaseView::mSliencer);
    fields("mWeaponAnim", &JovWeaponBaseView::mWeaponAnim);
}

void JovWeaponBaseView::OnCreated() {
    ItemView::OnCreated();
    // What the template names is kept; children are looked up only for empty references. mScope
    // and mSliencer have no such fallback.
    if (!mFirePoint) mFirePoint = Object().Child("firepoint");
    if (!mMuzzlePoint) mMuzzlePoint = Object().Child("muzzlepoint");
    if (!mSmokePoint) mSmokePoint = Object().Child("smokepoint");
    if (!mShellPoint) mShellPoint = Object().Child("shellpoint");
    if (!mWeaponAnim) mWeaponAnim = Object().Get<ClipPlayer>();
}

void JovWeaponBaseView::PlayAnimator(std::string_view name) {
    // Choose comes last, so that no clip is chosen on a player that is not shown.
    if (!mWeaponAnim || !mWeaponAnim->Shown() || !mWeaponAnim->Choose(name)) return;
    // A clip that is asked for again while it still runs starts over.
    mWeaponAnim->SetTime(0);
    mWeaponAnim->Play();
}

} // namespace varno
