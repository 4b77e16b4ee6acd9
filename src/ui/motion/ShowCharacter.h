#pragma once

#include "core/Engine.h"
#include "engine/picture/Camera.h"

#include <string>
#include <unordered_map>

namespace varno {

// For screens that show pilots and titans: finds their models, and makes the camera that shows them. Who owns it calls
// Destroy at the end.
class ShowCharacter {
public:
    // The model of a pilot or titan, to be cloned. None when there is none.
    Shared<const GameObject> CreateObject(int32_t heroId);
    // A new rig with a camera, in place of the last camera. None, and no camera, when there is no such rig.
    Ref<GameObject> CreateCamera(Ref<Camera>& cameraParam);

    void Show(bool bShow);
    void Destroy();

    // The camera of whoever shows models now.
    static void EnableUIShowCamera(bool able);

    std::string msCharacterShowCameraRoot = "Exporter/Common/Character/showRoot";

private:
    std::unordered_map<int32_t, Shared<const GameObject>> heroObjDic;
    Ref<Camera> mCamera;
};

} // namespace varno
