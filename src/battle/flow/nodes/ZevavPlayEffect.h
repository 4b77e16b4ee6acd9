#pragma once

// Shows an effect. One with particles at its top ends by itself, any other with the flow.
//
//     attachType = 1; pathName = 'Effects/repair'; bindable = true;

#include "battle/flow/nodes/ZevavBindableActor.h"

namespace varno {

class ZevavPlayEffect final : public ZevavBindableActor {
    void OnInitialize() override;
    void Apply() override;
    void OnReset() override;

    Shared<const GameObject> prefab;
    bool bindable = true; // it moves with its place
    std::vector<Ref<GameObject>> lasting;
};

} // namespace varno
