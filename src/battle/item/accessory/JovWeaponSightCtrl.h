#pragma once

// The cameras of the sights, one for each kind that was looked through in this battle.

#include "core/Singleton.h"
#include "engine/object/GameObject.h"

namespace varno {

class JovWeaponCamera;
class JovWeaponComponentData;

class JovWeaponSightCtrl final : public Singleton<JovWeaponSightCtrl> {
public:
    // Hung under the parent. None for what is no sight, or has no camera.
    Ref<JovWeaponCamera> GetWeaponCamera(JovWeaponComponentData& data, GameObject* parent);

private:
    OrderedMap<int32_t, Ref<JovWeaponCamera>> mSightDict;
};

} // namespace varno
