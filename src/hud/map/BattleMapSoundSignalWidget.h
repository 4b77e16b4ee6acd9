#pragma once

// On the mini-map a sound circles the player's marker.

#include "hud/map/SoundSignalWidget.h"

namespace varno {

class BattleMapSoundSignalWidget final : public SoundSignalWidget {
    void Show(const SoundCell& cell, float weight) override;
};

} // namespace varno
