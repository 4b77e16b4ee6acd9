// The player's own figures: of battle royale by the size of the team, and of titan matches.
#pragma once

#include "protocol/Messages.h"
#include "ui/UIComponent.h"

namespace varno {

class SimpleToggleGroup;

class AnalysisWidget final : public UIComponent {
public:
    enum class EWidget {
        FightCountText,
        KillCountText,
        WinCountText,
        InTenCountText,
        KDText,
        WinRateText,
        InTenRateText
    };

    void Show(const pb::VarnoStatDTO& stat);
};

class AnalysisPanel final : public UIComponent {
public:
    enum class EWidget { TypeGroup, Content };

    void SetActive(bool isActive) override;

private:
    bool Init() override;
    void Select(int32_t mode);

    Ref<SimpleToggleGroup> fightModeGroup;
    Ref<AnalysisWidget> analisisWidget;
};

class TitanAnalysisPanel final : public UIComponent {
public:
    enum class EWidget {
        WinCount,
        Mvp,
        ContinueKill,
        Kd,
        Weakness,
        KillActor,
        KillTitan,
        Stronghold,
        TotalScore,
        RaderChart
    };

    // How far an axis of the chart reaches for a rank from 1, the best, to 10.
    static float GetCahrtValue(float rank);

private:
    bool Init() override;
    void RegisterListener() override;
    void Show();
};

} // namespace varno
