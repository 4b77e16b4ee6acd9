#pragma once

// A titan's steps sound the same on any ground, raise dust and shake who is near.

#include "view/sound/footsteps/CharacterFootsteps.h"

namespace varno {

class TitanFootsteps final : public CharacterFootsteps {
public:
    Ref<GameObject> leftFoot, rightFoot;

    void SetPlayer(JovAbstractPlayer& titan) override;

    void OnFirstFrame() override {}
    void OnFrame() override;

private:
    void PlayFootstep() override;
    void SendCameraShake() const;
    void RaiseDust() const;
};

} // namespace varno
