#pragma once

// On the compass a sound slides with its heading, and is the larger the nearer it is.

#include "hud/map/SoundSignalWidget.h"
#include "hud/map/compass/DirectionRoolContext.h"

namespace varno {

class BattleRoolSoundSignalWidget final : public SoundSignalWidget {
public:
    void Initialize(const Ref<UIWindow>& window, DirectionRoolContext& context);
    void OnLateFrame() override;

private:
    void Show(const SoundCell& cell, float weight) override;

    Ref<DirectionRoolContext> roolContext;
};

} // namespace varno
