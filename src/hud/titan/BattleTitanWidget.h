#pragma once

// All that the HUD has for the player's titan: the button that calls it, and while he is inside its health, its
// weapons and its camera.

#include "ui/UIComponent.h"

namespace varno {

class BattleTitanWidget final : public UIComponent {
public:
    enum class EWidget { TitanBtn, BattleInfo, HpWidget, ReloadBtn, Weapons, Lock, AutoShoot, CameraBtn, LeaveBtn };

private:
    bool Init() override;
    void RegisterListener() override;
    void UpdateShowMode();
};

} // namespace varno
