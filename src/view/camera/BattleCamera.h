#pragma once

// The camera that a battle is seen through. It stands behind what it follows as its state says, turns under the thumb,
// and tells the player's body where it looks. The rest of the game speaks to it through the CameraSystem.

#include "core/events/Subscriptions.h"
#include "core/time/StaticLerp.h"
#include "engine/picture/Camera.h"
#include "view/camera/ActorCameraElement.h"
#include "view/camera/CameraAnim.h"
#include "view/camera/CameraLimit.h"
#include "view/camera/CameraShake.h"
#include "view/camera/ForecastLockTargetMode.h"

namespace varno {

class BattleCamera final : public Component {
public:
    // With the player whose object it is, or none.
    void Attach(const Ref<GameObject>& focus, const Ref<JovAbstractPlayer>& player);
    // One that has no record changes nothing.
    void ChangeState(ECameraStateType stateType);
    void SetFieldOfView(float value, float transitionTime);
    // In place of that of the next state that has another.
    void SetNextFieldOfView(float value) { cachedFov = value; }

    // From the flight around a titan that is called in, to its place behind that titan.
    void StartSummonEnd(float time);

    // Pitch, yaw and roll: pixels of a drag, which the turn speed makes degrees, or degrees.
    void InputCamera(Vec3 deltaEuler, bool applyTurnSpeed);
    void SetIsControlling(bool value);
    // Looking around without turning the aim: it snaps back when it ends, unless it is made the aim.
    void InputExtra(float deltaYaw, float deltaPitch);
    void SetIsControllingExtra(bool flag);
    void ApplyExtra() { eulerAngles += std::exchange(extraEulerAngles, Vec3(0)); }
    void HandleShoot();
    // At once, without the player.
    void LookAlong(Vec3 direction);

    ECameraStateType ActiveStateType() const { return cameraStateType; }
    Vec3 EulerAngles() const { return eulerAngles; }
    bool IsControlling() const { return isControlling; }
    bool HasLockTarget() const { return lockMode.HasTarget(); }
    const Ref<GameObject>& AttachedTarget() const { return focusObj; }
    const ActorCameraElement& Actor() const { return actorElement; }

    Ref<Camera> camera;
    CameraShake cameraShake;
    Ref<CameraAnim> cameraAnim;

    void OnCreated() override;
    void OnFirstFrame() override;
    void OnFrame() override;
    void OnLateFrame() override;
    void OnDestroyed() override;

private:
    void ListenForLocking();
    void BlendTo(const CameraState& next, float seconds);
    void TakeAngles(const TransitionInfo& info);
    void RefreshCameraLimit();
    Vec3 LimitEuler(Vec3 euler, Vec3 turn = Vec3(0)) const;
    Vec3 LimitInput(Vec3 euler, Vec3 turn) const;
    float GetTurnSpeed() const;
    void FeedInput(float deltaTime);
    void Follow(float deltaTime);
    void SendRotation();
    void UpdateLogic();
    void StandBehindFocus();
    void LookPastOwnHead();
    void LookPastVehicles(Vec3 chest, const Ref<GameObject>& his, float secondsToReturn);
    void FlyAlong();
    void SwingPastWalls(Vec3 seen, Vec3 way);

    ECameraStateType cameraStateType = ECameraStateType::Count;
    const CameraState* cameraState = nullptr;
    Ref<GameObject> focusObj;
    ActorCameraElement actorElement;
    CameraLimit limit;
    ForecastLockTargetMode lockMode{*this};
    bool locks = false;

    Vec3 eulerAngles{0};
    Vec3 extraEulerAngles{0};
    bool isControlling = false;
    // A drag is spread over a moment, which takes the steps out of it.
    Vec3 inputLeft{0};
    float inputSecondsLeft = 0;
    bool follows = false;
    Vec3 followVelocity{0};

    StaticLerpFloat fovLerp, pitchLerp;
    StaticLerpVec3 offsetLerp;
    float cachedFov = -1;
    float swing = 0; // of the flight, in degrees round its middle
    bool placedThisFrame = false;
    std::vector<Ref<JovAbstractPlayer>> vehicles; // used again for every picture
    OrderedMap<int32_t, float> thinUntil;         // by the vehicle's uid
    Subscriptions subscriptions;
};

} // namespace varno
