#pragma once

// Shows the crosshair of the weapon in the player's hands. There is one of each kind, under the battle's panel.
//
//     if (const auto crosshair = JovCrosshairCtrl::instance().mCurrentCrosshair) crosshair->ShootScale();

#include "core/Singleton.h"
#include "view/crosshair/JovCrosshairView.h"

namespace varno {

class JovCrosshairCtrl final : public Singleton<JovCrosshairCtrl> {
public:
    // May be none.
    Ref<JovCrosshairView> mCurrentCrosshair;

    void SetCrossHair(JovBaseHotWeapon& weapon);
    // None is shown from now on, if it was this weapon's.
    void PutAway(const JovBaseHotWeapon& weapon);
    void SetVisible(bool visible);
    // From 0 to 1, of a crosshair that shows a charge.
    void SetFill(float amount);

private:
    Ref<JovCrosshairView> Spawn(const JovBaseHotWeapon& weapon);

    OrderedMap<int32_t, Ref<JovCrosshairView>> mCrosshairMap;
};

} // namespace varno
