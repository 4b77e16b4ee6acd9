#pragma once

// The screen on which the player chooses what to roll for: silver, gold, or a video.

#include "ui/UIComponent.h"

namespace varno {

class WaferGacyaSelectWidget final : public UIComponent {
public:
    enum class EWidget { SilverRoot, GoldRoot, AdvBtn, WatchToggle, EquipBtn };

private:
    bool Init() override;
    void RegisterListener() override;
};

} // namespace varno
