#pragma once

// On a weapon's model: the places where things come out of it and where things are mounted on it. The first four are
// found as the children "firepoint", "muzzlepoint", "smokepoint" and "shellpoint" unless the template names them.

#include "battle/item/ItemView.h"

namespace engine {
class ClipPlayer;
}

namespace varno {

class JovWeaponBaseView final : public ItemView {
public:
    Ref<GameObject> mFirePoint, mMuzzlePoint, mSmokePoint, mShellPoint;
    // For a sight, and for what goes on the muzzle.
    Ref<GameObject> mScope, mSliencer;
    Ref<ClipPlayer> mWeaponAnim;

    // One of the named clips of its ClipPlayer, if it has such a one: "Attack", "Reload", "Idle".
    void PlayAnimator(std::string_view name);

    void OnCreated() override;
};

} // namespace varno
