/*
 * Moves up to four arm images away from their resting places by a single scale. Changes of scale
 * go through Apply: an action jumps straight to a wider target and starts a timer, and OnFrame
 * then eases from that target back to the base scale. SetData comes first, since until then there
 * are no arms to move and no weapon to take the factors from.
 */
#include "view/crosshair/JovCrosshairView.h"

#include "battle/item/accessory/JovWeaponAttribute.h"
#include "battle/item/data/JovWeaponData.h"
#include "battle/weapon/JovBaseHotWeapon.h"
#include "engine/time/Time.h"
#include "engine/ui/Image.h"
#include "game/utility/FightMode.h"

#include <algorithm>

namespace varno {

DESCRIBE(JovCrosshairView, Component) {
    fields("mCenter", &JovCrosshairView::mCenter);
    fields("mUp", &JovCrosshairView::mUp);
    fields("mLeft", &JovCrosshairView::mLeft);
    fields("mDown", &JovCrosshairView::mDown);
    fields("mRight", &JovCrosshairView::mRight);
}

void JovCrosshairView::SetData(JovBaseHotWeapon& weapon) {
    // Resting places are read once, while the arms still stand there. Read again for a later
    // weapon, they would take in the scale of the moment and the arms would creep outwards.
    if (arms.empty()) {
        for (const Ref<Image>& arm : {mUp, mLeft, mDown, mRight}) {
            if (arm) arms.push_back({arm, arm->Rect().AnchoredPosition()});
        }
    }
    mData = &weapon;
    RefreshSpread();
}

// In titan matches nothing is mounted on a weapon.
float JovCrosshairView::GetSpreadScale(float factor) const {
    if (!mData) return 1;
    const float spread = JovUtility::IsTitanMode() ? 1 : mData->WeaponAttr().mfSpread;
    // The floor of 1 keeps the arms from closing in past their resting places. A weapon value of
    // 2, a factor of 1.5 and an attribute of 0.5 give 1.5; an attribute of 0.2 would give 0.6 and
    // is raised to 1.
    return std::max(1.0f, mData->WeaponData()->mCrossHairCrosshairSpread * factor * spread);
}

void JovCrosshairView::SetBaseScale(float scale) {
    mfBaseScale = scale;
    easedSeconds.reset();
    Apply(scale);
}

void JovCrosshairView::Reset() {
    easedSeconds.reset();
    Apply(GetSpreadScale(1));
}

void JovCrosshairView::ShootScale() {
    if (mData) AddTargetScale(mData->WeaponData()->mCrossHairShootCrosshair);
}

void JovCrosshairView::AddTargetScale(float more) {
    if (!mData) return;
    // Added to the scale on show, not to the last target, so a shot during recovery builds on what
    // is left: 1.8 and 0.5 more under a limit of 2 give 2.
    SetTargetScale(std::min(shownScale + more, GetSpreadScale(mData->WeaponData()->mCrossHairMaxShootCrosshair)));
}

void JovCrosshairView::RunScale() { WidenBy(&JovWeaponData::mCrossHairRunCrosshair); }
void JovCrosshairView::JumpScale() { WidenBy(&JovWeaponData::mCrossHairJumpCrosshair); }
void JovCrosshairView::CrouchScale() { WidenBy(&JovWeaponData::mCrossHairCrouchCrosshair); }
void JovCrosshairView::WalkScale() { WidenBy(&JovWeaponData::mCrossHairWalkCrosshair); }

void JovCrosshairView::WidenBy(float JovWeaponData::* factor) {
    if (mData) SetTargetScale(GetSpreadScale(mData->WeaponData()->*factor));
}

void JovCrosshairView::SetTargetScale(float scale) {
    mfTargetScale = scale;
    easedSeconds = 0;
    Apply(scale);
}

// Counted here: a tween would be made anew in every frame of a run.
void JovCrosshairView::OnFrame() {
    constexpr float mfRecoveryTime = 0.7f;
    if (!easedSeconds) return;
    const float part = Clamp01((*easedSeconds += Time::Delta()) / mfRecoveryTime);
    // Half a cosine wave, slow at both ends. After 0.35 seconds part is 0.5 and so is the weight,
    // so a target of 3 and a base of 1 show 2.
    Apply(Lerp(mfTargetScale, mfBaseScale, (1 - std::cos(part * Pi)) / 2));
    if (part >= 1) easedSeconds.reset();
}

void JovCrosshairView::Apply(float scale) {
    if (std::exchange(shownScale, scale) == scale) return;
    for (const auto& [image, restingPlace] : arms) image->Rect().SetAnchoredPosition(restingPlace * scale);
}

void JovCrosshairView::ChangeColor(bool bTarget) { Paint(bTarget ? Color{1, 0, 0} : Color{}); }

void JovCrosshairView::Paint(Color color) {
    for (const Ref<Image>& part : {mCenter, mUp, mLeft, mDown, mRight}) {
        if (part) part->SetColor(color);
    }
}

} // namespace varno
