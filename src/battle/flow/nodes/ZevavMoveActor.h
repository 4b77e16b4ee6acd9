#pragma once

// Moves its caller (target 0), or an object that it brings along (1), the way that the caller faces.
//
//     attachType = 1; target = 1; prefab = 'Effects/shockwave'; velocity = 20.0; duration = 0.5;

#include "battle/flow/nodes/ZevavBindableActor.h"

namespace varno {

class ZevavMoveActor final : public ZevavBindableActor {
    enum ETargetEnum : int32_t { e_TargetEnum_Source, e_TargetEnum_Spawned };

    void OnInitialize() override;
    void OnPlay() override;
    void OnTick(float deltaTime) override;
    void OnReset() override;

    float m_velocity = 0;
    float m_time = 0;
    ETargetEnum target = e_TargetEnum_Source;
    Shared<const GameObject> prefab;

    // For one run: it hangs under the caller, and may go with him.
    Ref<GameObject> m_obj;
    float m_ticks = 0;
};

} // namespace varno
