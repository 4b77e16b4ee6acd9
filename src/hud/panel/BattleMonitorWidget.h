#pragma once

// What the player only reads, as against the consoles that he touches. Its widgets are rows of PanelWidgets.cpp.

#include "ui/UIComponent.h"

namespace engine {
class Text;
}

namespace varno {

class BattleMonitorWidget final : public UIComponent {
public:
    enum class EWidget {
        DirRoolRoot,
        FPSPingRoot,
        TeammatePanel,
        KillNumText,
        AliveNumText,
        NotifyRoot,
        HpWidget,
        EquipWidget,
        AttackWarnRoot,
        TitanRoot,
        ScoreRoot,
        StrongholdRoot,
        BuffRoot,
        TaskRoot
    };

private:
    bool Init() override;
    void RegisterListener() override;
    void RefreshAliveCount();
    void RefreshKillCount();

    Ref<Text> aliveCountText, killedCountText;
};

} // namespace varno
