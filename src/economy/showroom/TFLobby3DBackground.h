#pragma once

// The hangar behind the lobby, with the player's pilot and titan and all that they carry. While he pages through the
// titans, the one that he looks at stands there instead. The camera goes close to the pilot for the pilot's screen.

#include "core/events/Subscriptions.h"
#include "economy/showroom/LobbyObjectPool.h"
#include "engine/picture/Camera.h"

namespace varno {

class ModelRotate;

class TFLobby3DBackground final : public Component {
public:
    Ref<GameObject> mTitanRoot;
    Ref<GameObject> mPilotRoot;
    // Draws the scene from both places. The other one only marks the second.
    Ref<Camera> mTitanCamera;
    Ref<Camera> mPilotCamera;

    void OnCreated() override;
    void OnShown() override;
    void OnHidden() override { subscriptions.Clear(); }
    void OnFrame() override;

private:
    using Model = Shared<LobbyObjectPool::GHandle>;
    struct CameraParam {
        CameraParam() = default;
        explicit CameraParam(const Camera& camera);

        Vec3 pos{0};
        Quat quat{1, 0, 0, 0};
        float fov = 0;
    };
    static constexpr float mcsLerpTime = 0.7f; // seconds
    // For a titan with an empty hand.
    static constexpr int32_t defaultTitanWeaponRid = 72100;

    // False, and nothing changes, when that one stands there already or has no model.
    static bool Replace(Model& shown, int32_t rid, std::string_view path, GameObject& root);

    void ShowTitan();
    void OnChangeTitanWeapon();
    void ShowPilot();
    void OnChangePilotWeapon();
    void OnChangePilotArmor();
    void LerpCameraTween(const CameraParam& to);
    void ChangeModelRotateState();

    Model mTitanObj;
    Model mPilotObj;
    Ref<ModelRotate> modelRotate;
    bool canRotate = true;
    CameraParam mTitanCameraParam;
    CameraParam mPilotCameraParam;
    Subscriptions subscriptions;
};

} // namespace varno
