#pragma once

// What the camera needs to know of the player whom it follows: how far his posture lets it turn, and where he aims.

#include "view/camera/CameraState.h"

namespace varno {

class JovAbstractPlayer;

class ActorCameraElement {
public:
    // Without one all directions are zero.
    Ref<JovAbstractPlayer> player;

    // Null in a posture that has none of its own.
    const CameraLimitRange* LimitOfPosture() const;
    // Who lies next to a wall cannot turn his legs into it.
    bool CanTurnTo(Vec3 euler) const;
    // From his eyes, and from his weapon, to what a camera of this rotation looks at.
    Vec3 GetViewDirection(Quat rotation) const;
    Vec3 GetShootDirection(Quat rotation) const;
    // The recoil since the last time, as a turn from these angles.
    Vec3 TakePunch(Vec3 euler) const;
    void TurnBody(Vec3 forward) const;

private:
    Vec3 AimPoint(Quat rotation) const;
};

} // namespace varno
