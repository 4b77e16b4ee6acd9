/*
 * Hands out one camera for each sight's rid, cloned when first needed and moved under the given
 * parent at every call.
 */
#include "battle/item/accessory/JovWeaponSightCtrl.h"

#include "battle/item/data/JovWeaponComponentData.h"
#include "view/camera/JovWeaponCamera.h"

namespace varno {

Ref<JovWeaponCamera> JovWeaponSightCtrl::GetWeaponCamera(JovWeaponComponentData& data, GameObject* parent) {
    static constexpr std::pair<int32_t, float> fovOfMagnification[] = {{2, 30}, {4, 15}, {8, 8}};
    if (!data.GetSightCamera()) return {};

    // It goes with the body that it last hung under.
    Ref<JovWeaponCamera>& camera = mSightDict[data.miRid];
    // Filling this reference also fills the entry in mSightDict.
    if (!camera) {
        camera = data.GetSightCamera()->Clone().GetOrAdd<JovWeaponCamera>();
        // A magnification of 4 gives a field of view of 15; one that is not listed keeps the
        // template's.
        for (const auto& [magnification, fov] : fovOfMagnification) {
            if (magnification == data.mbAimRate) camera->mfFov = fov;
        }
    }
    camera->Object().SetParent(parent, false);
    camera->Object().SetLocalPosition({});
    camera->Object().SetLocalRotation({1, 0, 0, 0});
    return camera;
}

} // namespace varno
