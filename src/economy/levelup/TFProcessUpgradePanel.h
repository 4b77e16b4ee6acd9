#pragma once

// The running level-up, small, in the lobby. A touch shows it large.

#include "economy/levelup/UpgradeClock.h"
#include "ui/UIComponent.h"

namespace varno {

class TFProcessUpgradePanel final : public UIComponent {
public:
    enum class EWidget { NAME_TEXT, LV_TEXT, SLIDER, TIME_TEXT };

    void InitData();
    void OnFrame() override { clock.Show(); }

private:
    bool Init() override;
    void RegisterListener() override;

    UpgradeClock clock;
};

} // namespace varno
