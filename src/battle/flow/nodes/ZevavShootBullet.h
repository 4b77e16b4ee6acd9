#pragma once

// Fires a projectile where its caller aims, and at each in turn of those whom a ZevavTargetPick has found.
//
//     attachType = 3; bulletBeh = 2; range = 200.0;

#include "battle/flow/nodes/ZevavBindableActor.h"

namespace varno {

class JovBulletPrototype;

class ZevavShootBullet final : public ZevavBindableActor {
    void OnInitialize() override;
    void Apply() override;
    Ref<GameObject> NextTarget();

    Shared<JovBulletPrototype> m_bulletEntity;
    float range = 200;
    size_t m_targetPickedPos = 0;
};

} // namespace varno
