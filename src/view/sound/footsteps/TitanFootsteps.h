#pragma once

// A titan's steps sound the same on any ground.

#include "view/sound/footsteps/CharacterFootsteps.h"

namespace varno {

class TitanFootsteps final : public CharacterFootsteps {
public:
    void SetPlayer(JovAbstractPlayer& titan) override;

    void OnFirstFrame() override {}
    void OnFrame() override;

private:
    void PlayFootstep() override;
    void SendCameraShake() const;
};

} // namespace varno
