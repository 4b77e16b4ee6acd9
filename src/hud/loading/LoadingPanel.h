#pragma once

// What is seen while a match loads: its map, how far this game and the other players are, and a page of advice that is
// another one each time.

#include "ui/UIBase.h"

namespace engine {
class Text;
}

namespace varno {

class LoadingPanel final : public UIBase<LoadingPanel> {
public:
    static constexpr std::string_view windowPath = "Exporter/UI/Loading/Prefabs/LoadingPanel";
    enum class EWidget {
        PercentText,
        TipText,
        CurCountText,
        MaxCountText,
        HelpBtn,
        FinishLabel,
        TimeText,
        ModeInventory_Start, // the pages of advice, a slot for each EFightMode
        ModeInventory_End = 11,
        SceneInventory
    };

    WindowKind KindOfWindow() const override { return WindowKind::OnTop; }
    void OnFrame() override;

private:
    enum class EFightMode { Survival, TitanSurvival, TitanSolo, TitanTeam, TitanStronghold, Count };

    void SetUIObject() override;
    void RegisterListener() override;
    void ShowProgress(float done);
    void UpdateCompleteCount();
    void ShowSceneImg();
    static EFightMode ModeOfMatch();
    void ShowGuide(EFightMode mode);

    Ref<Text> timeText;
    int32_t maxPlayerCount = 0;
    int32_t targetFakeCount = 0;
    float curTime = 0;
};

} // namespace varno
