#pragma once

// Keeps a pilot in the pose of his weapon: his animator forgets it whenever he is hidden.

#include "core/Engine.h"
#include "engine/object/Component.h"

namespace varno {

class TFLobby3DActorAnimator final : public Component {
public:
    // An EWeaponActionType.
    void SetWeaponType(int32_t type);

    void OnShown() override { TryApplyCache(); }
    void OnFirstFrame() override { TryApplyCache(); }

private:
    void TryApplyCache();

    int32_t wepaonType = 0;
};

} // namespace varno
