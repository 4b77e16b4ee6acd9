#pragma once

// How the game speaks to the battle's camera. While there is none, nothing happens and all answers are neutral.
//
//     CameraSystem::instance().Attach(*host, ECameraStateType::Parachuting);

#include "core/Singleton.h"
#include "view/camera/CameraState.h"

namespace engine {
class Camera;
}

namespace varno {

class BattleCamera;
class JovAbstractPlayer;
class SceneQuality;

class CameraSystem final : public Singleton<CameraSystem> {
public:
    // ---- One battle

    // In the map that has just been loaded. It draws from Battle_Start on.
    void CreateBattleCamera();
    void RegisterBattleCamera(BattleCamera& camera);
    bool IsBattleCameraValid() const;
    void Clear();
    Ref<SceneQuality> mSceneQuality;

    // ---- What it shows

    void Attach(JovAbstractPlayer& entity);
    void Attach(JovAbstractPlayer& entity, ECameraStateType stateType);
    void Attach(GameObject& cameraAttachRoot);
    void Attach(GameObject& cameraAttachRoot, ECameraStateType stateType);
    void ChangeState(ECameraStateType stateType);
    void ShakeCamera(float amount, float duration, float lerpCoe);
    void SetFieldOfView(float value, float transitionTime);
    void SetNextFieldOfView(float value);
    // How far it sees: from the plane or the ground, or as the player's quality setting says.
    void SetCameraFarNear(bool bPlane);
    void SetCameraQuality();

    // ---- The flight around the pilot who calls his titan

    void StartSummonAnim(const Transform& trans, float time);
    void StartSummonEnd(float time);
    float SummonAnimLength() const;

    // ---- The player's thumb, in degrees

    void InputCamera(Vec3 deltaEuler, bool applyTurnSpeed);
    void InputCamera(float deltaYaw, float deltaPitch, float deltaRoll, bool applyTurnSpeed) {
        InputCamera({deltaPitch, deltaYaw, deltaRoll}, applyTurnSpeed);
    }
    bool IsControlling() const;
    void SetIsControlling(bool value);
    // Looking around without turning the aim.
    void InputExtra(float deltaYaw, float deltaPitch);
    void SetIsControllingExtra(bool flag);
    void ApplyExtra();
    // The help with the aim pauses.
    void HandleShoot();

    // ---- How it stands

    ECameraStateType CameraStateType() const;
    Ref<engine::Camera> Camera() const;
    Ref<GameObject> CameraTrans() const;
    Ref<GameObject> AttachedTarget() const;
    // Where the player aims.
    Vec3 EulerAngles() const;
    Vec3 GetHostShootDirection() const;
    // For compass and map: of whom it follows, and as it looks.
    Vec3 ShowPos() const;
    Vec3 ShowEuler() const;

private:
    Ref<BattleCamera> battleCamera;
};

} // namespace varno
